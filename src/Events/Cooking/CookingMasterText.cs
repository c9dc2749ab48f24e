/*
 * Writes one of the manager's numbers into the label on its node, on creation and again whenever
 * the data or the staged baskets change.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>A label that follows one of the manager's numbers.</summary>
public sealed class CookingMasterText : Component
{
    public enum Number { Currency, Level, Round, WildBaskets, FreeWildBaskets }

    public Number shows;
    public string textFormat = "{0}";

    protected override void Created()
    {
        Listen(CookingMsg.Data, Show);
        Listen(CookingMsg.Staged, Show);
        Show();
    }

    /// <summary>
    /// Level and round count from 0, so 0 reads 1 and 1ST, and round 3 reads 4TH. The last case
    /// serves FreeWildBaskets: those held less those staged.
    /// </summary>
    void Show() => Get<Label>()!.Text = textFormat.Replace("{0}", shows switch
    {
        Number.Currency => Utilities.ThousandSeparatorNumber(Kitchen.Currency),
        Number.Level => $"{Kitchen.NowLevel + 1}",
        Number.Round => Kitchen.NowRound switch { 0 => "1ST", 1 => "2ND", 2 => "3RD", var round => $"{round + 1}TH" },
        Number.WildBaskets => Utilities.ThousandSeparatorNumber(Kitchen.WildBasket),
        _ => $"{Kitchen.WildBasket - Kitchen.NowWildBasketCount}",
    });
}
