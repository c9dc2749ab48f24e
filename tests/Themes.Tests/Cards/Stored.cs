using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;

namespace Themes.Tests.Cards;

/// <summary>
/// A machine without a scene, at a bet of 1000, that finds records in its store. Those are written with ' for ".
/// </summary>
sealed class Stored<T> : IDisposable where T : MachineData
{
    readonly SlotStore _store = new();
    readonly IDisposable _use;

    public Stored(string file, params (string Key, string Record)[] records)
    {
        foreach (var (key, record) in records) _store.SetStringEncrypt(key, record.Replace('\'', '"'));
        var services = MachineSimulator.Alone(MachineStory.Library.LineTables, 1);
        (services.Store, services.Player.currentBetNumber) = (_store, 1000);
        Machine = new MachineSimulator(MachineStory.Library.Describe(file).Name, MachineStory.Library.Open(file)!,
            services);
        _use = services.Use();
    }

    public MachineSimulator Machine { get; }
    public T Data => (T)Machine.Data;

    public string this[string key] => _store.GetStringDecrypt(key).Replace('"', '\'');

    public void Dispose() => _use.Dispose();
}
