/*
 * Opens the window of an event two minutes before its end, and checks that it stays while time is
 * left, then closes and is followed by TimeIsUpDialog.
 */
using Game.Actions.Activities;
using Game.Core;
using Game.Data;
using Game.Features;

namespace Events.Tests;

/// <summary>A window that the player is in doesn't vanish without a word when its event ends.</summary>
public sealed class SilentEndTests
{
    [Theory]
    [InlineData("BrixaLotto", "OpenBrixaLottoMainDialog")]
    [InlineData("LuckyVaultGame", "")]
    [InlineData("CoinBoosterDeals", "")]
    public void Who_is_thrown_out_hears_why(string name, string action) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = [name], Zone = TimeZoneInfo.Utc }, game =>
    {
        // The three events keep their end in different places: the configuration, the normal
        // features and the live events.
        var end = name switch
        {
            "CoinBoosterDeals" => TimeUtils.ToDateTimeFromMillTimeStamp(
                DictionaryUtil.GetLongByKey(QMConfig.Instant.GetDictionaryValue(name), "EndTime")),
            "BrixaLotto" => NormalFeatureManager.Instance.GetNormalFeatureDateTime(name),
            _ => LiveEvents.Find(name)!.GetExpireDateTime(),
        };
        game.Skip(end - ServerTime.Now - TimeSpan.FromMinutes(2));
        game.CloseDialogs();
        if (action != "") game.Do(action);
        else if (name == "LuckyVaultGame") game.Click("LuckyVaultGameButton");
        else game.Do("OpenDialog", new() { ["DialogName"] = "CoinBoosterDealsDialog" });
        game.Until(() => game.Dialogs.Count > 0);
        var window = game.Dialogs[0];
        // Of the 120 seconds left, 100 pass here. The window must still be open then, and goes in
        // the remaining 20 or so.
        game.Wait(100);
        Assert.Contains(window, game.Dialogs);
        game.Until(() => !game.Dialogs.Contains(window));
        game.Meet("TimeIsUpDialog");
    });
}
