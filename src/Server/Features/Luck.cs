using System.Globalization;
using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// Names the outcome that the next paid spin should have. Newcomers get their first wins at set spins; all other spins
/// are left to chance. At the Ultra Bet that takes a "Hit": without one the client draws a loss.
/// </summary>
public sealed class Luck() : Feature("Rtp")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Luck());

    /// <summary>The game may have been closed since the last spin told it.</summary>
    public override void OnSignup(Call call) => Tell(call, call.World.Greets ? Planned(call) : "");

    public override void OnSpin(Call call, Spin spin)
    {
        if (spin.Cost != 0) Tell(call, Planned(call));
    }

    private static string Planned(Call call)
    {
        var next = (call.Group("spinCount") + 1).ToString(CultureInfo.InvariantCulture);
        return DictionaryUtil.GetStringValue(call.World.Content.Rules("luck"), "", "firstSpins", next);
    }

    /// <summary>Told, not kept: the client forgets it with the spin that used it.</summary>
    private void Tell(Call call, string status)
    {
        var ultra = DictionaryUtil.GetIntByKey(call.World.Content.Section("UltraBet"), "OpenUltraBetLevel");
        if (status != "" || call.Player.Level >= ultra)
            call.TellGroup(Key, new Dict { ["StatusName"] = status, ["Hit"] = true });
    }
}
