/*
 * Checks that notices beside the reels can be read when several want the same place, or when a
 * page or a tap comes between. Most tests start with RaiseLevel, which puts the player one point
 * short of a level, spins, and returns once a notice stands at the top right. They then step the
 * game and count the frames in which a TipPanel is open, often only those with no dialog over it.
 * A count that is too low means a notice was cut short or lost, and one that is too high that it
 * stayed or came again.
 */
using System.Numerics;
using Engine.Objects;
using Events.Missions;
using Events.Missions.Diamonds;
using Game.Account;
using Game.Core;
using Game.Features.Entry;
using Game.UI.Tips;
using Server.Live;

namespace Events.Tests.Missions;

/// <summary>A spin brings a level, and beside the reels something else is told in the same corner.</summary>
public sealed class LevelCornerTests
{
    [Theory]
    [InlineData("WinnerClub", "")]
    [InlineData("DailyMission,MissionPass", MissionMsg.Completed)]
    public void What_a_level_brings_isnt_covered_and_the_rest_is_told_too(string running, string message) =>
        PlayedGame.Run(Seat.Seasoned with { Level = 25, Events = running.Split(',') }, game =>
        {
            game.Enter();
            // One point is missing, so whatever experience the spin brings is enough. The level's
            // data is there to read only after the machine was entered.
            var nearly = GroupConfig.levelData.exp - 1;
            game.Server.Setup.Change(game.Uid, call => call.Player.Exp = nearly);
            game.StartSpin();
            Dictionary<string, int> read = [];
            // An empty message counts as sent from the start, so that row tells nothing beyond
            // what the game itself brings.
            var (covered, sent) = (0, message == "");
            for (var frame = 0; frame < 30 * 60; frame++)
            {
                var tips = game.Stage.Root.GetAllBelow<TipPanel>().FindAll(static tip => tip.open);
                foreach (var tip in tips) read[tip.Node.Name] = read.GetValueOrDefault(tip.Node.Name) + 1;
                // Counts frames and not pairs: however many notices overlap in one frame, it adds
                // one.
                if (tips.Exists(one => tips.Exists(other => one != other && Meet(one.Node, other.Node)))) covered++;
                // The message goes out in the thirtieth frame of the level's notice, when that has
                // come but can't have been read yet.
                if (!sent && read.GetValueOrDefault("LevelUp") == 30)
                {
                    sent = true;
                    game.Stage.Bus.Send(message);
                }
                game.Answer();
                game.Step();
            }
            game.FinishSpin();
            Assert.Equal(26, UserProfile.Instance.lv);
            Assert.Equal(0, covered);
            // The counts are kept by node name, so this asks for three different notices; on
            // failure the whole table is printed.
            Assert.True(read.Count >= 3, string.Join(", ", read));
            Assert.All(read.Values, static frames => Assert.InRange(frames, 60, 600));
        });

    /// <summary>One spin finishes a mission and a diamond's task.</summary>
    [Fact]
    public void Both_of_two_tasks_done_at_once_can_be_read() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass", "DiamondChallenge"] }, static game =>
        {
            game.Enter();
            // Both messages are sent without a frame between them, so neither notice has a lead.
            game.Stage.Bus.Send(MissionMsg.Completed);
            game.Stage.Bus.Send("DiamondChallengeSingleTaskCompletedMsg");
            Dictionary<string, int> read = [];
            for (var frame = 0; frame < 900; frame++, game.Step())
                foreach (var tip in game.Stage.Root.GetAllBelow<MissionTip>().FindAll(static tip => tip.open))
                    read[tip.Node.Name] = read.GetValueOrDefault(tip.Node.Name) + 1;
            // Two names must appear. If one notice replaced the other before a frame was drawn,
            // only one would be counted.
            Assert.Equal(2, read.Count);
            Assert.All(read.Values, static frames => Assert.InRange(frames, 55, 400));
        });

    /// <summary>No spin counts for the next diamond task before, and the panel has turned to the mission.</summary>
    [Fact]
    public void Diamonds_that_are_ready_show_again_after_a_mission() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["DailyMission", "MissionPass", "DiamondChallenge"] }, static game =>
        {
            // The machine is taken from the task, since a spin elsewhere might not count for it.
            var task = MissionDiamondChallengeManager.Instance.GetSingleTaskByIndex(0)!;
            game.Enter(task.machineName);
            // A target of 10 becomes a state of 9. With the mission nearly finished too, the same
            // spin can complete both.
            game.Server.Setup.Change(game.Uid, call =>
                new TaskList("MissionChallenge").Find(call, task.token)!.Value.Data["currentx"] = task.targetx - 1);
            game.NearlyFinishMission();
            game.StartSpin();
            // The window has to be seen open before its end is awaited; the second wait alone
            // would be over at once, before the window had come.
            game.Until(() => game.Shows(MissionPlay.Window));
            game.Until(() => !game.Shows(MissionPlay.Window));
            Assert.Equal("Collect", game.Text("Panel/Diamond/Slider/Text"));
        });

    /// <summary>
    /// A finished mission waits for the level's notice. For a locked event that is tapped the notice makes room, and
    /// comes back; so does what the player has tapped before, which doesn't.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("mission")]
    [InlineData("star")]
    public void A_tap_is_answered_at_once_alone_and_only_then(string before) => PlayedGame.Run(
        Seat.Seasoned with { Level = 6, Events = ["DailyMission", "MissionPass", "CookingMaster"] }, game =>
        {
            RaiseLevel(game);
            var tips = game.Stage.Root.GetAllBelow<TipPanel>();
            var notice = tips.Find(static tip => tip.open)!;
            // This notice finds the corner taken and has to wait, so it is the one that might push
            // in when the level's notice makes room.
            if (before == "mission") game.Stage.Bus.Send(MissionMsg.Completed);
            if (before == "star") game.Click("TopBar/Left/Star");
            game.Wait(0.2);
            // The button must be within reach although a notice is open.
            Assert.True(game.Reaches(game.Find("SlotCookingMasterBtn")));
            game.Input.Press();
            game.Input.Release();
            game.Wait(0.3);
            var tip = game.Find("SlotCookingMasterBtn").Get<TipPanel>("LockTipPanel")!;
            // A panel overlaps itself, so the list holds exactly this tip when it is open and
            // nothing else lies on it. A tip that didn't open would give an empty list and fail as
            // well.
            Assert.Equal([tip], tips.FindAll(other => other.open && Meet(tip.Node, other.Node)));
            game.Until(() => !tip.open);
            // Counting starts when the tapped tip has closed. From then on neither it nor the
            // level's info may show again, while the level's notice must.
            var (later, read) = (0, 0);
            for (var frame = 0; frame < 20 * 60; frame++, game.Step())
            {
                if (tip.open || tips.Exists(static tip => tip.open && tip.Node.Name == "LevelInfo")) later++;
                if (notice.open) read++;
            }
            Assert.Equal(0, later);
            Assert.InRange(read, 60, 400);
        });

    [Fact]
    public void Points_that_come_while_a_level_is_told_are_told_once() => PlayedGame.Run(
        Seat.Seasoned with { Level = 25, Events = ["WinnerClub"] }, static game =>
        {
            RaiseLevel(game);
            var tip = game.Stage.Root.GetAllBelow<Events.WinnerClub.ShowWinnerClubPanl>()[0];
            // Three messages come 0.2 seconds apart, while the level's notice holds the corner.
            for (var i = 0; i < 3; i++)
            {
                game.Stage.Bus.Send("OnMessageContentMsg", $"SPINS +{i}");
                game.Wait(0.2);
            }
            var (shown, open) = (0, false);
            for (var frame = 0; frame < 40 * 60; frame++, game.Step())
            {
                // Counts the changes from closed to open, not the frames. A tip that is open in
                // the first frame counts as one showing.
                if (tip.open && !open) shown++;
                open = tip.open;
            }
            Assert.Equal(1, shown);
        });

    /// <summary>The spin opens an event's page too, and the player looks at it for a while.</summary>
    [Theory]
    [InlineData(6, "GrowthTask", "GrowthTaskMainDialog")]
    [InlineData(11, "GrowthTask", "GrowthTaskMainDialog")]
    [InlineData(22, "LevelClash", "LevelClashTargetEndDialog")]
    [InlineData(30, "DefendFarm", "DefendFarmMainDialog")]
    public void What_a_level_brings_can_be_read_after_a_page(int level, string running, string opens) =>
        PlayedGame.Run(Seat.Seasoned with { Level = level, Coins = 300_000_000, Events = [running] }, game =>
        {
            game.Enter();
            game.Click("BtnMaxBet");
            var nearly = GroupConfig.levelData.exp - 1;
            game.Server.Setup.Change(game.Uid, call =>
            {
                // Set on the server just before the spin, together with the clash's tasks, so that
                // one spin brings both the level and the event's page.
                call.Player.Exp = nearly;
                new TaskList("LevelClash").All(call).ForEach(static task => task.Data["currentx"] = 5L);
            });
            game.StartSpin();
            Dictionary<string, int> read = [];
            for (var (frame, page) = (0, 0); frame < 60 * 60; frame++, game.Step())
            {
                // The number runs on over all dialogs together. The first 540 frames with a dialog
                // open are left unanswered, as if the player were reading; after that each one is
                // answered.
                if (game.Dialogs.Count > 0 && ++page > 9 * 60) game.Answer();
                // A notice under a dialog can't be read, so such frames don't count.
                if (game.Dialogs.Count > 0) continue;
                foreach (var tip in game.Stage.Root.GetAllBelow<TipPanel>().FindAll(static tip => tip.open))
                    read[tip.Node.Name] = read.GetValueOrDefault(tip.Node.Name) + 1;
            }
            Assert.Contains(opens, game.Met);
            // Both notices are needed, each for 60 to 399 frames. One that ran out behind the page
            // would have no frames here.
            foreach (var notice in (string[])["LevelUp", "UnlockMachine"])
                Assert.True(read.GetValueOrDefault(notice) is >= 60 and < 400, string.Join(", ", read));
        });

    /// <summary>
    /// The player opens a page right after a new level, and comes back when all notices would be over.
    /// </summary>
    [Theory]
    [InlineData("TopBar/Middle/Coins/BtnBuy")]
    [InlineData("SlotBrixaCardButton")]
    [InlineData("BottomBar/BtnInfo")]
    public void What_a_level_brings_waits_for_the_page_that_the_player_opens(string button) => PlayedGame.Run(
        Seat.Seasoned with { Level = 15, Coins = 300_000_000, Events = ["BrixaCardGame"] }, game =>
        {
            RaiseLevel(game);
            game.FinishSpin();
            game.Click(button);
            var read = 0;
            for (var frame = 0; frame < 60 * 60; frame++, game.Step())
            {
                // For the first 1500 frames the page stays open. A notice that didn't wait would
                // be over by then, and the count would stay at 0.
                if (frame > 25 * 60) game.Answer();
                if (game.Dialogs.Count == 0 && game.Stage.Root.GetAllBelow<TipPanel>()
                    .Exists(static tip => tip.open && tip.Node.Name == "UnlockMachine")) read++;
            }
            Assert.InRange(read, 60, 400);
        });

    /// <summary>It may have waited for the level's notices, and a spin comes right after it.</summary>
    [Theory]
    [InlineData("BrixaLeagues", "ScorePanel")]
    [InlineData("Medal", "BetChangeTip2")]
    [InlineData("WinnerClub", "BetCounts")]
    public void What_a_new_bet_earns_can_be_read(string running, string name) => PlayedGame.Run(
        Seat.Seasoned with { Level = 25, Coins = 300_000_000, Events = [running] }, game =>
        {
            RaiseLevel(game);
            game.FinishSpin();
            // Found before the bet changes, so that its very first opening can be awaited.
            var tip = game.Stage.Root.GetAllBelow<TipPanel>().Find(tip => tip.Node.Name == name)!;
            game.Click("BtnMaxBet");
            game.Until(() => tip.open);
            var since = game.Stage.Clock.Time;
            game.Wait(0.3);
            // The spin starts 0.3 seconds after the tip has opened. If it closed the tip, the time
            // measured below would be far under 0.98 seconds.
            game.StartSpin();
            game.Until(() => !tip.open);
            Assert.InRange(game.Stage.Clock.Time - since, 0.98, 5.1);
        });

    /// <summary>It comes while the player looks at his level for a second.</summary>
    [Fact]
    public void What_the_bistro_pays_can_be_read() => PlayedGame.Run(
        Seat.Seasoned with { Level = 28, Coins = 200_000_000, Events = ["CookingMaster"] }, static game =>
        {
            game.Enter();
            var tip = game.Find("SlotCookingMasterBtn").Get<TipPanel>("TaskPanel")!;
            game.Click("SlotCookingMasterBtn/BetPanel/BtnBetup");
            game.SpinUntil(() => tip.open);
            // The first tap opens the level's info, which takes the tip's place; the second puts
            // it away again.
            game.Click("TopBar/Left/Star");
            game.Wait(0.9);
            Assert.False(tip.open);
            game.Click("TopBar/Left/Star");
            game.Until(() => tip.open);
            // The time starts anew with the return, so what was seen before the tap doesn't help
            // the tip to reach its 0.98 seconds.
            var since = game.Stage.Clock.Time;
            game.Until(() => !tip.open);
            Assert.InRange(game.Stage.Clock.Time - since, 0.98, 5.1);
        });

    /// <summary>So does the next page that the player reads for longer than a notice stands.</summary>
    [Theory]
    [InlineData(34, "HatCarnival", "SlotHatCarnivalBtn", "")]
    [InlineData(34, "TopWinner", "SlotTopWinnerGameButton", "")]
    [InlineData(15, "DailyMission", "TopBar/Middle/Coins/BtnBuy", "OneTimeOfferDialog")]
    public void What_a_level_brings_waits_for_events_and_offers(int level, string running, string button, string next) =>
        PlayedGame.Run(Seat.Seasoned with { Level = level, Coins = 300_000_000, Events = [running] }, game =>
        {
            RaiseLevel(game);
            // The notice has to be open before the button is tapped, so that the page really
            // interrupts it.
            game.Until(() => IsOpen(game));
            game.Click(button);
            game.Wait(2);
            if (next != "")
            {
                // Going back from the first page brings the offer, and the notice must not slip in
                // between and be used up.
                game.Back();
                game.Meet(next);
            }
            game.Wait(7);
            // Without a page still open after these seconds, the count below would prove nothing
            // about waiting.
            Assert.NotEmpty(game.Dialogs);
            var read = 0;
            for (var frame = 0; frame < 40 * 60; frame++, game.Step())
            {
                game.Answer();
                if (game.Dialogs.Count == 0 && IsOpen(game)) read++;
            }
            Assert.InRange(read, 60, 400);

            static bool IsOpen(PlayedGame game) => game.Stage.Root.GetAllBelow<TipPanel>()
                .Exists(static tip => tip.open && tip.Node.Name == "UnlockMachine");
        });

    /// <summary>A notice that has only just come makes room, however important, and comes back.</summary>
    [Theory]
    [InlineData("LevelUp")]
    [InlineData("UnlockMachine")]
    [InlineData("Jackpots")]
    public void A_tap_on_the_level_is_answered_at_once(string notice) => PlayedGame.Run(
        Seat.Seasoned with { Level = 25, Coins = 300_000_000 }, game =>
        {
            // The jackpots' notice is brought by a higher bet and not by a level, so this row
            // needs no spin.
            if (notice == "Jackpots")
            {
                game.Enter("SugarVolcano");
                game.Click("BtnMaxBet");
            }
            else
            {
                RaiseLevel(game);
            }
            var tips = game.Stage.Root.GetAllBelow<TipPanel>();
            var (told, info) = (Find(notice), Find("LevelInfo"));
            game.Until(() => told.open);
            game.Wait(0.3);
            game.Click("TopBar/Left/Star");
            // Checked right after the tap, with no further wait: the info must be there and the
            // notice already closed.
            Assert.True(info.open && !told.open);
            game.Until(() => !info.open);
            // Counted only from the end of the info. The 0.3 seconds before the tap are left out,
            // so the notice must stand long enough once more.
            var read = 0;
            for (var frame = 0; frame < 20 * 60; frame++, game.Step())
                if (told.open) read++;
            Assert.InRange(read, 60, 400);

            TipPanel Find(string name) => tips.Find(tip => tip.Node.Name == name)!;
        });

    /// <summary>Level 30 brings a booster, which is told after the machines.</summary>
    [Fact]
    public void A_tap_on_the_level_brings_its_notice_that_still_waits() => PlayedGame.Run(
        Seat.Seasoned with { Level = 29, Coins = 300_000_000 }, static game =>
        {
            RaiseLevel(game);
            var (bar, notice) = (game.Find("TopBar"), game.Find("TopBar/BoostMeTip").Get<TipPanel>()!);
            // The pattern asks for exactly one waiting notice, and for the booster's. The others
            // have then left the queue, and this one hasn't opened yet.
            game.Until(() => bar.Get<TipsPanelManager>()!.Waiting is [var next] && next.popupWindow == notice);
            Assert.False(notice.open);
            game.Click("TopBar/Left/Star");
            Assert.True(notice.open);
        });

    /// <summary>
    /// Returns in the midst of things: the notice has just opened and the spin may still be
    /// running, so a test that needs the reels at rest calls FinishSpin itself.
    /// </summary>
    static void RaiseLevel(PlayedGame game)
    {
        game.Enter();
        var nearly = GroupConfig.levelData.exp - 1;
        game.Server.Setup.Change(game.Uid, call => call.Player.Exp = nearly);
        game.StartSpin();
        game.Until(() =>
        {
            // Dialogs that open meanwhile are answered on each check, as they could keep the
            // notice from coming.
            game.Answer();
            return game.Stage.Root.GetAllBelow<TipPanel>()
                .Exists(static tip => tip.open && tip.eETipPanelChannel == ETipPanelChannel.ETipPanelChannel_TopRight);
        });
    }

    /// <summary>
    /// The shared area reaches from the greater of the low corners to the lesser of the high ones,
    /// and is negative where the nodes are apart. Spans of 0 to 100 and 97 to 200 share 3, which
    /// passes as merely touching; more than 4 is needed in both directions.
    /// </summary>
    static bool Meet(Node one, Node other)
    {
        var (from, to) = (Corners(one), Corners(other));
        var shared = Vector2.Min(from.High, to.High) - Vector2.Max(from.Low, to.Low);
        return shared is { X: > 4, Y: > 4 };
    }

    /// <summary>
    /// Both corners are taken to world coordinates, so nodes under different parents can be
    /// compared. A mirrored parent may swap them there, hence the smaller and the greater value are
    /// picked for each axis.
    /// </summary>
    static (Vector2 Low, Vector2 High) Corners(Node node)
    {
        var (one, other) = (node.ToWorld(node.Corner), node.ToWorld(node.Corner + node.Size));
        return (Vector2.Min(one, other), Vector2.Max(one, other));
    }
}
