using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>Big wins of paid spins bring a share more, the higher the bigger they are.</summary>
public sealed class UltimateWinnerBuff() : GatheringBuff("UltimateWinner", "coins", "OpenUltimateWinnerDialog")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new UltimateWinnerBuff());

    protected override long Gather(Call call, Spin spin, long sum)
    {
        if (spin.Tier < 1 || spin.Cost == 0 || call.Body.ContainsKey("JackpotID") || Jackpots.SharedWin(call) > 0)
            return sum;
        var ratios = DictionaryUtil.GetListValue(call.World.Content.Events[Key].Running, Key, "winRatio")!;
        return sum + (long)(spin.Win * Utilities.CastValueDouble(ratios[spin.Tier - 1]));
    }
}
