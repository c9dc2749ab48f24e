using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// Tells a player without a level blast that he has come to a level which it would pay thirty times: a buff that
/// changes nothing, for half an hour or until that level is done.
/// </summary>
public sealed class BoostMe() : Feature(Name)
{
    private const string Name = "BoostMe";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new BoostMe());

    public override void OnSpin(Call call, Spin spin)
    {
        if (!call.Reply.ContainsKey("lvUp")) return;
        if (Buffs.Runs(call, Name))
        {
            ((Dict)call.Player.Part("buff")[Name]!)["EndTime"] = call.Now - TimeMark.Day;
            Buffs.Send(call, Name);
        }
        if (call.Player.Level % 10 == 0 && !Buffs.Runs(call, "LevelBlast"))
            Buffs.Extend(call, Name, TimeSpan.FromMinutes(30));
    }
}
