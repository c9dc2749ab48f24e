using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>Big wins of paid spins bring a share more, the higher the bigger they are.</summary>
public sealed class UltimateWinnerBuff() : GatheringBuff("UltimateWinner", "coins", "OpenUltimateWinnerDialog")
{
    /// <summary>In the order of "winRatio".</summary>
    private static readonly string[] Sizes = ["isBigwin", "isMegawin", "isColossalWin", "isUltimateWin"];

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new UltimateWinnerBuff());

    protected override long Gather(Call call, Spin spin, long sum)
    {
        var size = Array.FindLastIndex(Sizes, call.Flag);
        if (size < 0 || spin.Cost == 0 || call.Body.ContainsKey("JackpotID")) return sum;
        var ratios = DictionaryUtil.GetListValue(call.World.Content.Events[Key].Running, Key, "winRatio")!;
        return sum + (long)(spin.Win * Utilities.CastValueDouble(ratios[size]));
    }
}
