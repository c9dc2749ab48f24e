using System.Globalization;
using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>Names the outcome that the next paid spin should have. Newcomers get their first wins at set spins.</summary>
public sealed class Luck() : Feature("Rtp")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Luck());

    public override void OnSpin(Call call, Spin spin)
    {
        var next = (call.Group("spinCount") + 1).ToString(CultureInfo.InvariantCulture);
        var status = DictionaryUtil.GetStringValue(call.World.Content.Rules("luck"), "", "firstSpins", next);
        // Told, not kept: the client forgets it with the spin that used it.
        if (spin.Cost > 0 && status != "") call.TellGroup(Key, new Dict { ["StatusName"] = status });
    }
}
