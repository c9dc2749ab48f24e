/*
 * Follows one seat from a win through both trophy boards to the tournament's prize and a return a
 * day later. The steps depend on each other: the first win must exceed the bet, because the scores
 * on the boards are compared with that bet afterwards.
 */
using Events.Tournaments;
using Game.Account;
using Server.Events.Tournaments;
using Server.Features;

namespace Events.Tests.Tournaments;

/// <summary>A win counts in the tournament and stands on the machine's boards; the winner is paid once.</summary>
public sealed class TournamentsStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["Tournament", "Trophy"] };

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.SpinUntil(() => game.Machine.onceSpinWinCoins > UserProfile.Instance.currentBetNumber);
        game.FinishSpin();
        game.Until(() => TourData.Instance.tourRoom?.Own?.Points > 0);
        game.Wait(0.5);
        game.Picture("the tournament");
        game.Click("TouramentPanel/Panel/Frame");
        game.Meet("TouramentInfoDialog");
        game.CloseDialogs();

        game.Click("TrophyLeaderboardPendantItem");
        game.Meet<TrophySlotMainDialog>();
        foreach (var tab in new[] { "World", "Personal" })
        {
            game.Click("Tab" + tab);
            game.Settle();
            game.Wait(0.3);
            game.Picture(tab);
            Assert.True(game.Number(tab == "World" ? "WorldPanel/PersonalItem/Score" : "LeaderboardItem/Score")
                > UserProfile.Instance.currentBetNumber);
        }
        game.CloseDialogs();

        game.Server.Setup.Change(game.Uid,
            call => FeatureTable.Get<TournamentEvent>().StateOf(call)!.Points = 1L << 40);
        // Read before the end: the prize is checked against this room after the restart, when the
        // manager may hold another.
        var (coins, room) = (game.Coins, TourData.Instance.tourRoom!);
        game.Skip(room.End - Game.Core.ServerTime.Now - TimeSpan.FromSeconds(3));
        TourData.Instance.UpdateStatus();
        game.Meet<TouramentWinDialog>();
        game.CloseDialogs();
        game.Picture("between tournaments");
        game.Restart(days: 1);
        game.CloseDialogs();
        // The first entry is the prize of the place that 1L << 40 points, about 1.1 trillion, are
        // to secure. A second payment after the restart would make the sum too large.
        Assert.Equal(coins + room.AwardCoins[0], game.Coins);
    }
}
