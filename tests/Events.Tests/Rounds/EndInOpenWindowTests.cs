/*
 * Lets an event run out while its window is open and checks that the player is told so by
 * TimeIsUpDialog. Each test moves the clock to shortly before the end, opens the window, and then
 * lets the remaining time pass. The order matters: the window has to be open before the end comes.
 */
using Game.Actions.Activities;
using Game.Core;
using Game.Data;
using Game.Features;

namespace Events.Tests.Rounds;

/// <summary>A window that the player is in doesn't vanish without a word when its event ends.</summary>
public sealed class EndInOpenWindowTests
{
    [Theory]
    [InlineData("BrixaLotto", "OpenBrixaLottoMainDialog")]
    [InlineData("LuckyVaultGame", "LuckyVaultGameButton")]
    [InlineData("SnakeLadderGame", "SnakeLadderButton")]
    [InlineData("CoinBoosterDeals", "")]
    public void Who_is_thrown_out_hears_why(string name, string door) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = [name], Zone = TimeZoneInfo.Utc }, game =>
    {
        // The end time is kept in a different place for each kind of event: in the configuration
        // as milliseconds, with the feature manager, or with the live event itself.
        var end = name switch
        {
            "CoinBoosterDeals" => TimeUtils.ToDateTimeFromMillTimeStamp(
                DictionaryUtil.GetLongByKey(QMConfig.Instant.GetDictionaryValue(name), "EndTime")),
            "BrixaLotto" => NormalFeatureManager.Instance.GetNormalFeatureDateTime(name),
            _ => LiveEvents.Find(name)!.GetExpireDateTime(),
        };
        game.Skip(end - ServerTime.Now - TimeSpan.FromMinutes(2));
        game.CloseDialogs();
        // The door's name decides how the window is opened: one that ends in "Button" is clicked,
        // another is run as an action, and an empty one opens the dialog by its name.
        if (door.EndsWith("Button")) game.Click(door);
        else if (door != "") game.Do(door);
        else game.Do("OpenDialog", new() { ["DialogName"] = "CoinBoosterDealsDialog" });
        game.Until(() => game.Dialogs.Count > 0);
        var window = game.Dialogs[0];
        // Of the two minutes left, 100 seconds pass, and the window must still be there. This
        // shows that it closes because of the end and not earlier.
        game.Wait(100);
        Assert.Contains(window, game.Dialogs);
        game.Until(() => !game.Dialogs.Contains(window));
        game.Meet("TimeIsUpDialog");
    });

    [Fact]
    public void So_does_who_looks_at_his_welcome_week() => PlayedGame.Run(Seat.Newcomer with
    {
        Greeted = true, Level = 45, Start = new(2026, 6, 2, 23, 0, 0, DateTimeKind.Utc),
    }, static game =>
    {
        game.CloseDialogs();
        game.Enter();
        game.Restart(days: 6);
        game.CloseDialogs();
        game.Click("WelcomeHomePendantItem");
        game.Meet("WelcomeHomeMainDialog");
        // Six days after the start it is 8 June, 23:00 UTC. The jump goes to 23:59:40, so midnight
        // comes while the window is open.
        game.Skip(new DateTime(2026, 6, 9, 0, 0, 0, DateTimeKind.Utc) - ServerTime.Now - TimeSpan.FromSeconds(20));
        game.Until(() => game.Shows("TimeIsUpDialog"));
    });
}
