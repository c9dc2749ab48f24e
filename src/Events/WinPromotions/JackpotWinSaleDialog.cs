/*
 * Fills the three price tiers of the jackpot sale from the "Data" list of the promotion's
 * configuration, matching them by position.
 */
namespace Events.WinPromotions;

/// <summary>Up to how many bets a jackpot is paid again, by the price of the pack.</summary>
public sealed class JackpotWinSaleDialog : WinPromotionDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var tiers = QMConfig.Instant.GetListValue("JackpotWins", "Data") ?? [];
        foreach (var (i, (name, usual)) in new[] { ("Min", 200), ("Mid", 500), ("Max", 1000) }.Index())
        {
            // A missing or malformed tier leaves its row as the layout has it.
            if (tiers.ElementAtOrDefault(i) is not Dict tier) continue;
            var (least, most) = (DictionaryUtil.GetFloatByKey(tier, "MinPay"),
                DictionaryUtil.GetFloatByKey(tier, "MaxPay"));
            Node.Write($"ContentPanel/Tiers/{name}/Value", $"{DictionaryUtil.GetIntByKey(tier, "Value", usual)}X");
            // The last tier shows a single price, "$50", where the others show a range, "$5-$10".
            Node.Write($"ContentPanel/Tiers/{name}/Text",
                i < 2 ? FormattableString.Invariant($"${least}-${most}") : FormattableString.Invariant($"${most}"));
        }
    }
}
