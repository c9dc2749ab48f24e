/*
 * One pass season runs from 200 stars through a level for gems, the Gold Pass and two level
 * packages to the chest and the season's end. Play hands over to Collect, Finish and LastDays in
 * this order, and each expects the level, purchases and boosters left by the one before. Money
 * checks use Booked, so every sum is compared on server and client together. What is still
 * uncollected at the end is added up first and must be paid after the season.
 */
using Events.Missions;
using Events.Missions.Pass;
using Game.Core;

namespace Events.Tests.Missions;

/// <summary>A season of the pass: free rewards, levels for gems and money, the Gold Pass, the chest, the end.</summary>
public sealed class MissionsPassStory : StoryTest
{
    const string Promotion = "OpenMissionPassActivityDialog";

    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass"] };

    static MissionPassManager Pass => MissionPassManager.Instance;

    /// <summary>
    /// One promotion action opens two different dialogs; ActivityType 2 selects the first, and
    /// without parameters the second comes.
    /// </summary>
    protected override IEnumerable<Opening> Dialogs =>
    [
        new("MissionPassHuodong1Dialog", Promotion, """{ "ActivityType": 2 }"""),
        new("MissionPassHuodong2Dialog", Promotion),
        new("MissionPassUnlockDialog"),
    ];

    protected override void Play(PlayedGame game)
    {
        game.Server.Setup.Give(game.Uid, "MissionStar", 200);
        game.Restart();
        game.OpenTab("MissionPass");
        // 200 stars make level 4 with 20 of the 60 that the next level needs.
        Assert.Equal(("LEVEL 4", "20/60"), (game.Text("BtnJumpNowLv/Text"), game.Text("Top/Slider/Text")));
        game.Click("Prize/BtnInfo");
        game.Wait(1);
        game.Picture("track");
        var gems = game.Booked().Gems;
        game.Click(Level(game, 5).Find("UseGemBtn")!);
        game.Then("UseGemsLevelUpMissionPassDialog");
        game.Then("MissionPassLvUpDialog");
        // The bought level raises the pass from 4 to 5 and costs 60 gems.
        Assert.Equal((5, gems - 60), (Pass.GetCurrentChallengeLevel(), game.Booked().Gems));
        Collect(game);
        Finish(game);

        LastDays(game);

        // The chest's first level, and all that wasn't collected.
        game.Server.Setup.Give(game.Uid, "MissionStar", 150);
        game.Restart();
        // Only coins are summed: the chest's reward and the coins among the uncollected prizes.
        // Prizes of other types are left out, as the closing check looks at coins.
        var due = Pass.mPlayerMissionChest.reward
            + Pass.GetMyCollectAllRewardList().Where(static award => award.Type == "Coins").Sum(static award =>
                (long)award.Count);
        Assert.True(Pass.mPlayerMissionChest.reward > 0);
        game.Restart(days: 60);
        // The balance is read after the restart but before the end dialog is accepted, which is
        // the step that must pay what is due.
        var coins = game.Booked().Coins;
        game.Accept("MissionPassSeasonEndDialog");
        // The new season starts at level 0 and without the Gold Pass, so a purchase doesn't carry
        // over.
        Assert.Equal((coins + due, 0, false),
            (game.Booked().Coins, Pass.GetCurrentChallengeLevel(), Pass.IsBuyUnlock()));
    }

    /// <summary>The promotion leads to the shop, whose packages pay what it says.</summary>
    static void LastDays(PlayedGame game)
    {
        // What was never collected comes by itself, with a booster that has run out by the evening.
        game.Restart(days: (Pass.EndDateTime - ServerTime.Now).TotalDays - 1.5);
        game.CloseDialogs();
        // The first restart ends 1.5 days before the season's close, and this one moves on to a
        // single day before it.
        game.Restart(days: 0.5);
        game.CloseDialogs();
        game.Do(Promotion, new() { ["ActivityType"] = 1L });
        game.Meet("MissionPassBossterDialog");
        Assert.Equal("UP TO 25% MORE", game.Text("ContentPanel/Figure"));
        game.Accept("MissionPassBossterDialog");
        game.Meet("ShopDialog");
        game.Until(() => game.Shows("MissionPassShopTitle"));
        game.Click("MissionStarBoosterShopButton");
        game.Meet("MissionPassBuy2EndDialog");
        game.CloseDialogs();
        // No star booster may run before the purchase, or the check after it would prove nothing.
        Assert.False(Booster.Stars.Runs);
        game.Buy("Shop_4_99");
        game.CloseDialogs();
        // Called for its own check of server against client; the result isn't needed.
        game.Booked();
        Assert.True(Booster.Stars.Runs);
    }

    /// <summary>
    /// Rows count from 0 and levels from 1, so level 5 is row 4.
    /// </summary>
    static Engine.Objects.Node Level(PlayedGame game, int lv) =>
        game.Find("MissionPassPanel/List").Get<Engine.Controls.ListView>()!.RowAt(lv - 1)!.Node;

    /// <summary>
    /// Collecting everything first offers the locked rewards, which leads on to the purchase of the
    /// Gold Pass with levels. After that one dialog pays the free and the paid rewards together,
    /// and the sums it listed must match the balance.
    /// </summary>
    static void Collect(PlayedGame game)
    {
        game.Click("BtnCollectAll");
        game.Meet("MissionPassCollectFreeAndLockRewardDialog");
        game.Click("ContentPanel/BtnUnlock");
        game.Meet("MissionPassBuy4EndDialog");
        game.BuyAt("ItemPanel2/BtnBuy");
        game.Accept("MissionPassUnlockAndLvUpDialog");
        game.Until(() => game.Shows("MissionPassCollectAllRewardDialog"));
        Assert.Equal([6, 14], Pass.mPlayerMissionChallengeLv.doneLimitLvList);
        // Both are read after the purchase and before the dialog is accepted. Later the list would
        // no longer hold what was just collected.
        var (before, shown) = (game.Booked(), Pass.GetMyCollectAllRewardList());
        long Sum(string kind) => shown.Where(award => award.Type == kind).Sum(static award => (long)award.Count);
        game.Accept("MissionPassCollectAllRewardDialog");
        Assert.Equal((before.Coins + Sum("Coins"), before.Gems + Sum("Gems")), game.Booked());
        game.Meet(MissionPlay.Window);
        Assert.False(game.Shows("BtnCollectAll"));
        game.Picture("collected");

        // Collected, not reached, and no level at all.
        before = game.Booked();
        // The request names 1000 coins, but none of its entries is a reward that can be collected
        // now. Neither coins nor gems may move, on server or client.
        Game.Account.UserProfile.Instance.IncreaseBalance(1000, Game.Account.AddCoinType.MissionPass,
            new() { ["fReward"] = new List<object?> { 0, 15, -1, 99 }, ["pReward"] = new List<object?> { 0, 49 } });
        game.Wait(1);
        Assert.Equal(before, game.Booked());
    }

    static void Finish(PlayedGame game)
    {
        // The loop value decides which offers are expected: in the first round three panels and
        // the third is bought, in the second no third panel and the second is bought.
        foreach (var lv in new[] { 40, 50 })
        {
            game.Click("BtnLevel");
            game.Meet("MissionPassBuy1EndDialog");
            Assert.Equal(lv == 40, game.Shows("ItemPanel3"));
            if (lv == 40)
            {
                // The first panel shows no former price, while the third shows one.
                Assert.Equal(("", "$14.95"), (game.Text("ItemPanel1/OldPrice"), game.Text("ItemPanel3/OldPrice")));
                game.Click("ContentPanel/BtnBooster");
                game.Meet("MissionPassBuy2EndDialog");
                game.Meet("MissionPassBuy1EndDialog");
            }
            game.BuyAt($"ItemPanel{(lv == 40 ? 3 : 2)}/BtnBuy");
            game.Accept("MissionPassLvUpDialog1");
            // The second purchase completes the track, so the chest's dialog follows the level
            // dialog.
            if (lv == 50) game.Then("MissionChestUnlockDialog");
            game.Meet(MissionPlay.Window);
            game.Wait(3);
        }
        game.Picture("guide");
        game.Click(MissionPlay.Window + "/Guide");
        game.Then("MissionBoxDialog");
        Assert.True(Pass.IsGuideEnd);
        // The lane's node and its dialog don't share a name: Paid opens
        // MissionPassCollectBuyRewardDialog, and Free the one with Free in it.
        foreach (var (lane, dialog) in new[] { ("Free", "Free"), ("Paid", "Buy") })
        {
            game.Click(Level(game, 49).Find(lane)!);
            game.Then($"MissionPassCollect{dialog}RewardDialog");
        }
        game.Picture("finished");
        game.Click("MissionPassPanel/Prize/Chest");
        game.Then("MissionBoxDialog");
        game.CloseDialogs();
        // After three days the star booster has ended, and its dialog leads to the offer of a new
        // one.
        game.Skip(days: 3);
        game.Accept("MissionStarBoosterEndDialog");
        game.Meet("MissionPassBuy2EndDialog");
        game.CloseDialogs();
    }
}
