using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;

namespace Themes.Tests;

/// <summary>Chooses where the reels stop, for tests of a machine's own rules.</summary>
static class Stops
{
    /// <summary>A machine without a scene. Draw on it inside <c>using var use = machine.Services.Use()</c>.</summary>
    public static MachineSimulator Alone(string file) => MachineStory.Library.Simulator(file, seed: 1);

    /// <summary>
    /// The next draw shows these reels, as in "Helm,*,*; *,Helm,*; *": rows from 0, "*" for any symbol.
    /// </summary>
    public static void Next(this MachineData data, string reels) => data.middlePositions =
    [
        .. reels.Split(';', StringSplitOptions.TrimEntries).Select((reel, index) =>
        {
            var (strip, rows) = (data.resultData.RandomStrips.GetRandomStrip(index)!, reel.Split(','));
            return Enumerable.Range(0, strip.Count).First(stop => rows.Index().All(row => row.Item == "*"
                || strip.GetValue((stop + row.Index - rows.Length / 2
                    + strip.Count) % strip.Count) == data.itemManager.indexMap[row.Item]));
        }),
    ];

    /// <summary>So does every draw of the open machine from now on.</summary>
    public static void Always(string reels) => SlotServices.Current.Drawing = () =>
    {
        var services = SlotServices.Current;
        services.GroupConfig?.Remove("Rtp");
        services.OpenMachine!.machineData.Next(reels);
    };

    /// <summary>One spin on these reels; paid or free, as the machine's state has it.</summary>
    public static MachineData Spin(this MachineData data, string reels)
    {
        data.machineGameState.ResetOnSpinStart(data.awardProcess.trs);
        data.Next(reels);
        data.CreateData();
        return data;
    }
}
