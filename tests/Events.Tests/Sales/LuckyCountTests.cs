/*
 * Reads the rule text of the lucky times dialog, then makes three purchases, the middle one of the
 * kind under test. The win dialog proves that this kind counts, and the rule must name it.
 */
namespace Events.Tests.Sales;

/// <summary>Who saves the lucky purchase for the largest pack has to know what counts on the way there.</summary>
public sealed class LuckyCountTests
{
    [Theory]
    [InlineData("Shop_1_99", "shop")]
    [InlineData("OneTimeOffer_4_99", "one-time offer")]
    [InlineData("Piggy_2_99", "piggy bank")]
    public void Lucky_times_name_what_they_count(string second, string words) => PlayedGame.Run(
        Seat.Newcomer with { Level = 60, Events = ["LuckyTimes"] }, game =>
    {
        game.CloseDialogs();
        game.Do("OpenLuckyTimesDialog", new() { ["isMain"] = true });
        // Kept as text, since the dialog is closed before the purchases and the check comes last.
        var rule = game.Text("LuckyTimesDialog/ContentPanel/Text");
        game.CloseDialogs();
        foreach (var sku in new[] { "Shop_1_99", second, "Shop_1_99" })
        {
            game.Buy(sku);
            game.Settle();
            game.CloseDialogs();
        }
        Assert.Contains("LuckyTimesWinDialog", game.Met);
        Assert.Contains(words, rule, StringComparison.Ordinal);
    });
}
