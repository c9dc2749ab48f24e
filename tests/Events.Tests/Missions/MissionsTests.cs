/*
 * These tests try single meetings of the missions with videos, keys, the clock, a bad connection,
 * the shop and the card album. Each starts its own game with the seat from With, sets stars or a
 * mission on the server, and restarts where the client has to load the change. After that it plays
 * through the window and checks the managers, the balance or the dialogs. Videos stands in for the
 * video service where a test needs one.
 */
using Engine.Controls;
using Engine.Input;
using Engine.Objects;
using Events.Missions;
using Events.Missions.Daily;
using Events.Missions.Pass;
using Game.Actions;
using Game.Tasks;

namespace Events.Tests.Missions;

/// <summary>Where the missions meet the rest of the game.</summary>
public sealed class MissionsTests
{
    const string Settlement = "DailyMissionSettlementDialog";

    /// <summary>
    /// Everyone here has level 30 with the daily missions and the pass; a test adds only the
    /// further events it needs.
    /// </summary>
    static Seat With(params string[] events) =>
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass", .. events] };

    [Fact]
    public void A_video_pays_the_coins_again_and_a_touched_window_stays()
    {
        using var game = new PlayedGame(With());
        // The service is put on the stage before any spin, so that the settlement window finds a
        // video to offer.
        game.Stage.SetService<IRewardVideos>(new Videos());
        game.NearlyFinishMission();
        game.Enter();
        game.SpinUntil(static () => DailyMissionManager.Instance.GetCurrentMission()!.IsTaskCollect());
        // The mission's coins are noted as it completes, for comparison with what the video adds.
        var coins = DailyMissionManager.Instance.GetCurrentMission()!.GetAwardNodeList()
            .Single(static award => award.Type == "HCoins").GetCountInLongType();
        game.Until(() => game.Shows(Settlement));
        var before = game.Booked().Coins;
        game.Click("ContentPanel/BtnAds");
        game.Wait(1);
        // The video can be taken once, so its button must go.
        Assert.False(game.Shows("ContentPanel/BtnAds"));
        game.Then(Settlement);
        // The video pays the same amount as the mission did, no more and no less.
        Assert.Equal(before + coins, game.Booked().Coins);
        // Clicking in the window has ended its automatic course: for ten seconds some dialog must
        // remain open. Untouched, it would close by itself, as the daily story shows.
        Assert.False(game.Within(10, () => game.Dialogs.Count == 0));
    }

    [Fact]
    public void The_space_bar_collects_beside_a_video_and_leads_back_to_the_reels() =>
        PlayedGame.Run(With("Videos"), static game =>
    {
        game.NearlyFinishMission();
        game.Enter();
        game.SpinUntil(static () => DailyMissionManager.Instance.GetCurrentMission()!.IsTaskCollect());
        game.Until(() => game.Shows(Settlement + "/ContentPanel/BtnAds"));
        game.Wait(1);
        game.Input.Tap(Key.Space);
        // The accept button no longer takes input, which shows that the key was taken as a press
        // on it, although the video button stood beside it.
        Assert.False(game.Find(Settlement + "/ContentPanel/BtnAccept").Get<Button>()!.Interactable);
        game.Until(() => !game.Shows(Settlement));
        game.Wait(3);
        // With the window gone, the second press belongs to the machine and must open no dialog.
        game.Input.Tap(Key.Space);
        game.Wait(1);
        Assert.Empty(game.Dialogs);
    });

    [Fact]
    public void A_mission_that_a_visits_last_spin_has_finished_opens_on_the_next() =>
        PlayedGame.Run(With(), game =>
    {
        game.NearlyFinishMission();
        game.Enter();
        game.SpinUntil(static () => DailyMissionManager.Instance.GetCurrentMission()!.IsTaskCollect());
        // The visit ends with the mission complete but not settled, and the next one starts 0.05
        // days, or 72 minutes, later.
        game.Restart(days: 0.05);
        game.Enter();
        // The missions window may need some spins before it opens by itself, so up to 20 are
        // allowed; the settlement must follow there.
        game.SpinUntil(() => game.Shows("MissionMainPanelDialog"), most: 20);
        game.Until(() => game.Shows(Settlement));
    });

    [Fact]
    public void A_new_day_brings_its_missions_also_over_a_bad_link() => PlayedGame.Run(With(), game =>
    {
        static List<string> Missions() => [.. DailyMissionManager.Instance.GetMissionList().Select(task => task.token)];
        var today = Missions();
        // Replies are lost while 13 hours pass, so the server may have acted on a request whose
        // answer the client never saw.
        game.Offline("/", Server.Fault.LoseReply, () => game.Skip(TimeSpan.FromHours(13)));
        game.Settle();
        // Tokens tell the days apart: not one of yesterday's may be left in the list.
        Assert.Empty(today.Intersect(Missions()));
        // No status update may be left hanging after the lost replies.
        Assert.False(DailyMissionManager.Instance.IsUpdateStatus);
    });

    /// <summary>The track still runs to the player's level when he taps its grand prize.</summary>
    [Fact]
    public void An_early_tap_leads_to_the_tracks_end_for_good() => PlayedGame.Run(With(), static game =>
    {
        game.Server.Setup.Give(game.Uid, "MissionStar", 900);
        game.Restart();
        game.CloseDialogs();
        game.Click("MissionButton");
        game.Find("MissionPassPanel");
        game.Wait(0.5);
        // The plate is tapped half a second after the panel appears, while the track is still
        // moving.
        game.Input.Click("MissionPassPanel/Prize/Plate");
        game.Wait(3);
        // Row 49 is level 50, the end of the track; it must still be there after three seconds,
        // not pulled back to the player's level.
        Assert.NotNull(game.Find("MissionPassPanel/List").Get<Engine.Controls.ListView>()!.RowAt(49));
    });

    [Fact]
    public void A_level_that_was_offered_in_the_last_season_costs_nothing_in_the_next() =>
        PlayedGame.Run(With(), static game =>
    {
        game.Server.Setup.Give(game.Uid, "MissionStar", 200);
        // The game starts 0.01 days, about 14 minutes, before the season ends, which leaves time
        // to open the offer.
        game.Restart(days: (MissionPassManager.Instance.EndDateTime - Game.Core.ServerTime.Now).TotalDays - 0.01);
        game.CloseDialogs();
        var gems = game.Booked().Gems;
        game.OpenTab("MissionPass");
        game.Click("UseGemBtn");
        // Skipping 0.02 days passes the end by 0.01 with the offer still open, so accepting it
        // below concerns a level of the old season.
        game.Skip(days: 0.02);
        game.Until(static () => MissionPassManager.Instance.GetCurrentChallengeLevel() == 0);
        game.Click("UseGemsLevelUpMissionPassDialog/ContentPanel/BtnAccept");
        game.Meet("TimeIsUpDialog");
        // The dialog about the time replaces the purchase, and no gems are taken.
        Assert.Equal(gems, game.Booked().Gems);
    });

    [Fact]
    public void A_mission_that_runs_out_of_spins_says_so()
    {
        using var game = new PlayedGame(With());
        // The target of 2 to the power of 50 can't be reached in play, so only the limit of 3
        // spins can end the mission.
        game.ChangeMission(static task =>
            (task["type"], task["targetx"], task["targety"]) = ("WinInTime", 1L << 50, 3L));
        game.Restart();
        game.Enter();
        game.Spin(2);
        // After two of three spins there is no tip yet; the third one brings it.
        Assert.False(game.Find("MissionPanelInMachine").Get<MissionTip>("ResetMissionTip")!.isOpening);
        game.Spin();
        game.Until(() => game.Find("MissionPanelInMachine").Get<MissionTip>("ResetMissionTip")!.isOpening);
    }

    [Fact]
    public void Tasks_lead_to_their_tabs()
    {
        using var game = new PlayedGame(With("DiamondChallenge"));
        // Each case gives a task type, a subtype and the tab it must open. The two CompleteFeature
        // cases differ only in the subtype.
        foreach (var (type, subType, tab) in new[]
        {
            ("BuyMissionPass", "", "MissionPass"), ("CompleteFeature", "Daily Mission", "DailyMission"),
            ("CompleteFeature", "Diamond Challenge", "DiamondChallenge"),
        })
        {
            // Dialogs are closed before each case, so a window left by the one before can't pass
            // for the new result.
            game.CloseDialogs();
            TaskGoManager.Instance.OnTaskGo(type, [subType]);
            Assert.Equal(tab, game.Meet<MissionMainPanelDialog>().mShowPanel);
        }
    }

    /// <summary>
    /// The tip must close on both ways of leaving the prize: a jump along the track and a change of
    /// tab.
    /// </summary>
    [Theory]
    [InlineData("BtnJumpNowLimitLv")]
    [InlineData("Ledge/DailyMission")]
    public void A_prizes_tip_goes_with_the_prize(string button) => PlayedGame.Run(With(), game =>
    {
        game.CloseDialogs();
        game.OpenTab("MissionPass");
        game.Click(game.Find("MissionPassPanel/List").Get<Engine.Controls.ListView>()!.Rows[0].Node.Find("Free")!);
        game.Wait(1);
        var tip = game.Find("Tip").Get<MissionPassLvAwardTipPanel>()!;
        Assert.True(tip.isOpening);
        game.Click(button);
        game.Wait(1);
        Assert.False(tip.isOpening);
    });

    [Fact]
    public void Levels_fill_the_bar_when_no_dialog_hides_it()
    {
        using var game = new PlayedGame(With());
        game.OpenTab("MissionPass");
        var bar = game.Find("Top/Slider").Get<Game.UI.Bars.SliderSmoothMgr>()!;
        // With the last ones the bar is the chest's, which counts from 1 again.
        foreach (var (next, news) in new[]
        {
            (26, new[] { "VipLevelUpDialog", "MissionPassLvUpDialog" }),
            (1, ["MissionPassLvUpDialog", "MissionChestUnlockDialog"]),
        })
        {
            game.Buy("MissionPassBuyLevel_25");
            // For three seconds the bar must stay at or below half, because the dialogs still
            // cover it.
            Assert.False(game.Within(3, () => bar.GetTgtValue() > 0.5f));
            // The purchase's own dialog comes first, then the level news of this round in the
            // order listed.
            foreach (var dialog in news.Prepend("PurchaseAwardSuccessDialog")) game.Then(dialog);
            // Once the dialogs are closed the bar runs nearly full, and two seconds later it must
            // have dropped to the start of the next level.
            game.Until(() => bar.GetTgtValue() > 0.9f);
            game.Wait(2);
            Assert.Equal(($"{next}", true), (game.Text("Top/Slider/EndImage/LvText"), bar.GetTgtValue() < 0.1f));
        }
    }

    /// <summary>
    /// The same 440 stars are played at level 9 and level 30. The lower player gets no card dialog
    /// and 7 collected free rewards; the higher one sees the cards and has 8, so the pack stays
    /// uncollected until then.
    /// </summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(30, true)]
    public void A_card_pack_of_the_pass_waits_for_the_album(int level, bool paid)
    {
        using var game = new PlayedGame(With("BrixaCardGame") with { Level = level });
        game.Server.Setup.Give(game.Uid, "MissionStar", 440);
        game.Restart();
        game.OpenTab("MissionPass");
        game.Click("BtnCollectAll");
        game.Then("MissionPassCollectFreeAndLockRewardDialog");
        // In the unpaid case this waits the full five seconds to show that no card dialog comes.
        Assert.Equal(paid, game.Within(5, () => game.Dialogs.Any(static open => open.Node.Name.Contains("BrixaCard"))));
        Assert.Equal(paid ? 8 : 7, MissionPassManager.Instance.mPlayerMissionChallengeLv.fReward.Count);
    }

    /// <summary>The track has 50 levels, and 4,500 stars leave ten.</summary>
    [Theory]
    [InlineData(4500, 10)]
    [InlineData(4640, 0)]
    [InlineData(5900, 0)]
    public void The_pass_is_sold_with_levels_only_if_it_has_them_all(long stars, int sold) =>
        PlayedGame.Run(With(), game =>
    {
        // At 4,500 stars the player has ten levels left, which is just what the offer adds. At
        // 4,640 fewer remain, so the pass is offered without levels.
        game.Server.Setup.Give(game.Uid, "MissionStar", stars);
        game.Restart();
        game.CloseDialogs();
        MissionPassManager.Instance.Open<MissionPassBuy4EndDialog>(MissionPassManager.Deal);
        game.Meet<MissionPassBuy4EndDialog>();
        var before = MissionPassManager.Instance.GetCurrentChallengeLevel();
        // A hidden level label counts as 0, so one comparison covers both kinds of offer.
        Assert.Equal(sold, game.Shows("ItemPanel2/Level") ? game.Number("ItemPanel2/Level") : 0);
        // The offer with levels is bought if it is there, otherwise the plain pass.
        game.Pay(sold > 0 ? "ItemPanel2/BtnBuy" : "ItemPanel1/BtnBuy");
        game.Until(static () => MissionPassManager.Instance.IsBuyUnlock());
        // The level must rise by just what the panel promised, which is nothing for the plain
        // pass.
        Assert.Equal(before + sold, MissionPassManager.Instance.GetCurrentChallengeLevel());
        game.CloseDialogs();
    });

    /// <summary>
    /// Has a video ready for one placement and reports it as watched as soon as it is shown, so the
    /// test needs no real playback.
    /// </summary>
    sealed class Videos : IRewardVideos
    {
        public bool IsSatisfy(string placement) => placement == "OtherReward";

        public void Show(string placement, Node owner) =>
            Stage.Current.Bus.Send("OnWatchOtherRewardAdMsg", new QMAction());
    }
}
