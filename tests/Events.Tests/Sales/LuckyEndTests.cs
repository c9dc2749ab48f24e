/*
 * Opens an offer with its lucky badge shortly before lucky times end, lets them run out with the
 * offer open, and then presses its button. The store must not ask while the badge still shows.
 */
using Game.Actions.Activities;
using Game.Core;

namespace Events.Tests.Sales;

/// <summary>Lucky times end while an offer is open: its badge would promise the third purchase twice.</summary>
public sealed class LuckyEndTests
{
    [Theory]
    [InlineData("TopBar/Middle/BtnPiggy", "PiggyBankDialog/ContentPanel/NormalPanel", true)]
    [InlineData("TopBar/Middle/Coins/BtnBuy", "OneTimeOfferDialog/ContentPanel", false)]
    public void Nothing_is_sold_as_lucky_any_more(string door, string panel, bool third) => PlayedGame.Run(
        Seat.Newcomer with { Level = 60, Events = ["LuckyTimes"] }, game =>
    {
        game.CloseDialogs();
        // Two purchases make the next one the third; where third is false the loop doesn't run at
        // all.
        for (var i = 0; third && i < 2; i++)
        {
            game.Buy("Shop_9_99");
            game.CloseDialogs();
        }
        // Two minutes are left here, and the wait of three below passes the end by one.
        game.Skip(ActivityDataManager.Instance.GetActivityNodeByKey("LuckyTimes")!.endTime - ServerTime.Now
            - TimeSpan.FromMinutes(2));
        game.CloseDialogs();
        game.Click(door);
        game.Meet(panel.Split('/')[0]);
        Assert.True(game.Shows(panel + "/LuckyPanel"));
        game.Wait(3 * 60);
        game.Click(panel + "/BtnAccept");
        game.Settle();
        Assert.False(game.Shows("LocalStoreDialog") && game.Shows(panel + "/LuckyPanel"));
    });
}
