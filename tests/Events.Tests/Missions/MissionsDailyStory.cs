/*
 * One played day runs through Play in a fixed order: a mission is won by spinning, three are
 * bought with gems, and the fifth is won during automatic spins, which ends the challenge. The
 * power mission is then bought and LaterDays moves the clock. The helpers share the same game and
 * the manager's present mission, so each relies on the state that the one before it has left.
 * Numbers such as 120 mission points and pass level 6 depend on this whole chain.
 */
using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Events.Missions.Pass;
using Game.Account;
using Server;

namespace Events.Tests.Missions;

/// <summary>A day of missions under the challenge, the power mission, the track, and the days that follow.</summary>
public sealed class MissionsDailyStory : StoryTest
{
    /// <summary>
    /// Level 12 lies below the diamond challenge's limit, which SpinOne needs in order to meet the
    /// lock tip.
    /// </summary>
    protected override Seat Seat =>
        Seat.Seasoned with
        {
            Level = 12, Events = ["DailyMission", "MissionPass", "DailyMissionChallenge", "DiamondChallenge"],
        };

    static DailyMissionManager Daily => DailyMissionManager.Instance;

    /// <summary>
    /// These openings name dialogs and how to bring them up, either by an action with its
    /// parameters or by a function of their own.
    /// </summary>
    protected override IEnumerable<Opening> Dialogs =>
    [
        new("DailyMissionChallengeActivityDialog", "OpenDailyMissionChallengeDialog", """{ "SubType": "Activity" }"""),
        new("UseGemsCommonDialog")
        {
            Open = static _ => Events.Missions.UseGemsCommonDialog.Ask<Events.Missions.UseGemsCommonDialog>(25,
                static dialog => dialog.InitDialogUI(25, "Spend gems for another try?", null)),
        },
    ];

    protected override void Play(PlayedGame game)
    {
        game.Picture("lobby");
        SpinOne(game);
        game.GoToLobby();
        game.OpenTab("DailyMission");
        game.Click("Ledge/DiamondChallenge");
        game.Wait(0.5);
        game.Picture("second mission");
        // Clan points are promised to members alone.
        Assert.DoesNotContain("X15", game.Find("MissionPanel/List").GetAllBelow<Engine.Graphics.Label>(hidden: false)
            .Select(static label => label.Text));
        // A tall window shows all five at once.
        var scrolls = game.Shows("MissionPanel/Flag");
        // The flag is clicked here to reach the lower missions and again below to return, both
        // times only if it was shown at the start.
        if (scrolls) game.Click("MissionPanel/Flag");
        game.Wait(1);
        game.Picture("last missions");
        Assert.True(game.Shows("Brixa"));
        if (scrolls) game.Click("MissionPanel/Flag");
        game.Wait(1);
        // Missions two, three and four are bought here, and only the first purchase has to survive
        // a lost request. The fifth is left for WinChallenge.
        for (var done = 1; done < 4; done++) BuyOne(game, "MissionPanel/List", failsFirst: done == 1);
        WinChallenge(game);
        // Dialogs are kept open on the way to the lobby, because the power mission's tip is
        // awaited next.
        game.GoToLobby(closeDialogs: false);
        game.Then("PowerMissionTipDialog");
        game.OpenTab("DailyMission");
        game.Picture("power mission");
        BuyOne(game, "PowerMissionPanel", failsFirst: false);
        game.Until(() => game.Shows("MissionPanel/Done"));
        // The total covers all five missions and the power mission, and LaterDays expects the same
        // 120 on the next day.
        Assert.Equal("MISSION POINTS  120/500", game.Text("MissionPointPanel/Text"));
        // Only the first step of the points track is claimed, so that LaterDays finds the second
        // one still open.
        game.Click("AwardLinePanel/1/Dot/Text");
        game.Then("MissionPointSettlementDialog");
        game.Picture("all done");
        game.Click("Top/BtnInfo");
        game.Meet("MissionMoreInfoDialog");
        game.CloseDialogs();
        Assert.Equal(6, MissionPassManager.Instance.GetCurrentChallengeLevel());
        LaterDays(game);
    }

    static void SpinOne(PlayedGame game)
    {
        // The mission is set one short of its target before the machine is entered, so a single
        // counting spin can complete it.
        game.NearlyFinishMission();
        game.Enter();
        game.Picture("beside the reels");
        game.Click("Panel/BtnTurn");
        game.Click("Panel/Diamond");
        game.Until(() => game.Shows("DiamondChallengeLockTip"));
        game.Wait(0.5);
        Assert.Equal($"REACH LEVEL {MissionDiamondChallengeManager.Instance.levelLimit} TO UNLOCK",
            game.Text("DiamondChallengeLockTip"));
        game.Picture("diamonds locked");
        game.SpinUntil(static () => Daily.GetCurrentMission()!.IsTaskCollect());

        // Left alone, the window claims, collects and goes.
        game.Until(() => game.Shows("DailyMissionSettlementDialog"));
        // While the settlement window is up, the block panel is shown too.
        Assert.True(game.Shows("BlockPanel"));
        // Between spins by hand there is time to read it, and to take the video that it offers.
        game.Wait(10);
        Assert.True(game.Shows("DailyMissionSettlementDialog"));
        // After the ten seconds in which the window must stay, it has up to 20 more to close
        // without a click.
        game.Until(() => game.Dialogs.Count == 0, most: 20);
        // The index counts from 0, so 1 means that the day's second mission is now the present
        // one.
        Assert.Equal(1, Daily.GetCurrentMission()!.index);
    }

    /// <summary>
    /// Buys the present mission with gems and collects it. With failsFirst the first status request
    /// is lost, the balance must stay as it was, and the error dialog's button then has to bring
    /// the purchase through.
    /// </summary>
    static void BuyOne(PlayedGame game, string panel, bool failsFirst)
    {
        var (before, mission) = (game.Booked(), Daily.GetCurrentMission()!);
        // The row is searched anew on each call, since the list may have changed between the
        // purchase and the collecting. The mission itself is held from the start, because the
        // present one moves on.
        Engine.Objects.Node Row() => game.Find(panel).GetAllBelow<MissionItemUI1>()
            .First(row => row.Node.ActiveSelf && row.myBaseTask == mission).Node;
        game.Click(Row().Find("UseGemBtn")!);
        game.Meet("UseGemsCompleteMissionDialog");
        Game.Platform.Device.Current.NetworkReachable = !failsFirst;
        // Only requests whose path contains updateStatus are lost; others still reach the server.
        if (failsFirst) game.Server.Faults = static path => path.Contains("updateStatus")
            ? Fault.LoseRequest : Fault.None;
        game.Click("UseGemsCompleteMissionDialog/ContentPanel/BtnAccept");
        if (failsFirst)
        {
            game.Until(() => game.Shows("OOPSTDialog"));
            // A lost request must cost nothing, on the server and on the client alike.
            Assert.Equal(before, game.Booked());
            // The fault has to go before the button is pressed, or the second attempt would be
            // lost as well.
            game.Server.Faults = null;
            game.Click("OOPSTDialog/ContentPanel/BtnAccept");
            game.Errors.Expect("UpdateStatusRequest");
        }
        game.Until(mission.IsTaskCollect);
        game.Click(Row().Find("BtnAccept")!);
        Assert.True(game.Server.Setup.Read(game.Uid).Gems < before.Gems);
        game.Then("DailyMissionSettlementDialog");
        game.Wait(1.5);
    }

    static void WinChallenge(PlayedGame game)
    {
        var gems = game.Booked().Gems;
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        game.Click("BottomBar/BtnMaxBet");
        game.CloseDialogs();
        var input = Engine.Input.InputService.Of(game.Stage);
        // The spin button is held for two seconds rather than clicked, which starts the automatic
        // spins that autoRun confirms below.
        Engine.Input.Hand.Press(input, game.Find("BottomBar/BtnSpin"));
        game.Wait(2);
        input.Release();

        // The day's last mission and its boxes come between automatic spins, and don't keep them.
        game.Until(() => game.Shows("DailyMissionChallengeFinalAwardDialog"), most: 300);
        game.Until(() => game.Dialogs.Count == 0, most: 20);
        // The count is taken once the dialogs have gone. From 40, say, the wait ends at 42, so at
        // least two further spins have started without a click.
        var spins = UserProfile.Instance.spinCount;
        game.Until(() => UserProfile.Instance.spinCount > spins + 1, most: 100);
        Assert.True(game.Machine.autoRun);
        // One click on the same button stops the automatic run, and the last spin is finished
        // before the balance is read.
        game.Click("BottomBar/BtnSpin");
        game.FinishSpin();
        // The gems were read before the last mission, so the day's end must have brought at least
        // 10 net.
        Assert.True(game.Booked().Gems >= gems + 10);
    }

    static void LaterDays(PlayedGame game)
    {
        game.Skip(days: 1);
        // The new day is recognised by a first mission at index 0 and by the absence of a power
        // mission.
        game.Until(static () => Daily.GetCurrentMission() is { index: 0 } && Daily.GetPowerMission() == null);
        // Mission points outlast the change of day, although the missions themselves start again.
        Assert.Equal(120, Daily.GetMissionPointList()[^1].curNum);

        // The track's second step was reached and never claimed.
        game.Restart(days: 20);
        // After 20 more days the unclaimed step is offered by itself; it pays the DoubleXp buff,
        // and the points then start from 0.
        game.Accept("MissionPointSettlementDialog");
        Assert.True(Game.Account.BuffDataManager.Instance.CheckBuffExistByKey("DoubleXp"));
        Assert.Equal(0, Daily.GetMissionPointList()[^1].curNum);
    }
}
