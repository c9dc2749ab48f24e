/*
 * Takes one player through three races in a single run, where each restart moves the clock on and
 * each race starts from what the one before has left. The first is won by a prepared level-up and
 * pays gems, the second is lost during an absence and pays none, and the third is cut off by the
 * end of the event. The gems noted before the winning spin are the measure for both of the first
 * two races.
 */
using Events.SkyRace;
using Game.Account;
using Server.Events.SkyRace;
using Server.Features;

namespace Events.Tests.SkyRace;

/// <summary>
/// One race that is won by a level-up, one that the rivals finish while the player is away, and one that nobody ends.
/// </summary>
public sealed class SkyRaceStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["SkyRace"] };

    protected override IEnumerable<Opening> Dialogs => [new("SkyRaceInfoDialog"), new("SkyRaceBuffDialog")];

    protected override void Play(PlayedGame game)
    {
        game.Click("SkyRaceBtn");
        game.Meet<SkyRaceMainDialog>();
        game.CloseDialogs();
        // The race takes 5 levels: 4 are given here, and the next spin brings the fifth because a
        // single point of experience is missing.
        game.Server.Setup.Change(game.Uid, call =>
        {
            FeatureTable.Get<SkyRaceEvent>().StateOf(call)!.Gained = 4;
            call.Player.Exp = call.World.Levels.Exp(30) - 1;
        });
        game.Restart(days: 0.4);
        game.Enter();
        var gems = UserProfile.Instance.gems;
        game.StartSpin();
        game.FinishSpin(() => game.Dialogs.OfType<SkyRaceMainDialog>().Any());
        game.Meet<SkyRaceMainDialog>();
        // The settlement opens on top of the race's own window, so a second dialog has to appear
        // before it can be met.
        game.Until(() => game.Dialogs.Count > 1);
        game.Meet("SkyRaceSettlementDialog");
        game.Click("SkyRaceSettlementDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Dialogs is [SkyRaceActivityDialog]);
        Assert.Equal(gems + 15, UserProfile.Instance.gems);
        game.Meet<SkyRaceActivityDialog>();
        game.Click("SkyRaceActivityDialog/ContentPanel/BtnAccept");
        game.Meet<SkyRaceMainDialog>();
        Assert.False(SkyRaceManager.Instance.Over);

        game.Restart(days: 2.5);
        game.CloseDialogs();
        game.Click("SkyRaceBtn");
        game.Until(() => game.Dialogs is [SkyRaceActivityDialog]);
        game.Meet<SkyRaceActivityDialog>();
        Assert.Equal("OUTFLOWN!", game.Text("SkyRaceActivityDialog/ContentPanel/Title"));
        // Still only the first race's 15 gems: the race that the rivals won has paid nothing.
        Assert.Equal(gems + 15, UserProfile.Instance.gems);
        game.Enter();
        // 0.4 and 2.5 days make 2.9, too late for another race to begin, so the panel is closed
        // although the event still runs.
        Assert.Equal("CLOSED", game.Text("SkyRacePanel/Text"));
        game.Picture("the last hours");

        // In the next round the event ends before the race does.
        game.Restart(days: 27);
        game.CloseDialogs();
        game.Click("SkyRaceBtn");
        game.Meet<SkyRaceMainDialog>();
        // The event ends under a race in which no level was gained, hence "0 of 5 levels" in the
        // farewell.
        game.Restart(days: 3);
        game.Meet("SkyRaceEndDialog");
        Assert.Contains("0 of 5 levels", game.Text("SkyRaceEndDialog/ContentPanel/Text"));
    }
}
