/*
 * Gives the player three picks on the server and plays them through hats 3, 7 and 0. A running
 * sum, expected, grows by the tier that each opened hat shows, and after the first and the last
 * pick it must equal both the server's coins and the game's. The picks build on one another, since
 * a hat opened earlier stays open.
 */
using Events.PickBonus;
using Game.Account;
using Server;

namespace Events.Tests.PickBonus;

/// <summary>
/// Three picks: one as it should go, one over a broken link, one cut short by a restart whose first answer is lost. Each
/// pays once.
/// </summary>
public sealed class PickBonusGameStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30 };

    protected override void Play(PlayedGame game)
    {
        long Booked() => game.Server.Setup.Read(game.Uid).Coins;
        // Finds the one tier shown on the hat and reads that tier's amount: if Hat3/Tier2 shows,
        // it reads Tiers/Minor/Text. Single throws when no tier or more than one shows, so the hat
        // must be open by now.
        long Won(int hat) => game.Number("Tiers/" + new[] { "Grand", "Major", "Minor", "Mini" }
            .Where((_, tier) => game.Shows($"Hat{hat}/Tier{tier}")).Single() + "/Text");

        var expected = Booked();
        game.Server.Setup.Give(game.Uid, "PickBonusGame", 3);
        game.Restart();
        game.Meet<PickBonusGameMainDialog>();
        game.Until(() => PickerBonusData.Instance.GetPickerBonusSeverData() != null);
        Assert.Equal(40 * UserProfile.Instance.timelyBonus, game.Number("Tiers/Grand/Text"));
        game.Click("Hat3");
        game.Wait(1.3);
        game.Picture("picked");
        expected += Won(3);
        game.Meet<PickBonusGameChooseDialog>();
        Assert.Equal("PICK LEFT: 2", game.Text("PickerBG"));
        game.Meet<PickBonusGameWinDialog>();
        game.Click("ContentPanel/BtnAccept");
        game.Wait(3);
        Assert.Equal((expected, expected), (Booked(), game.Coins));

        game.Meet<PickBonusGameMainDialog>();
        Assert.True(game.Shows("Hat3/Rabbit"));
        game.Offline("updateStatus", Fault.LoseReply,
            () => game.Click("Hat7"),
            () => Assert.False(game.Shows("BtnMask")));
        game.Until(() => game.Shows("Hat7/Rabbit"));
        game.Wait(0.5);
        var won = Won(7);
        expected += won;
        game.Meet<PickBonusGameChooseDialog>();
        // Goes frame by frame and stops at the first one that shows the win dialog, so the click
        // below comes before the sum has finished counting.
        for (; !game.Shows("PickBonusGameWinDialog"); game.Step()) game.Answer();
        // Who collects it while it counts up still reads the whole sum.
        game.Click("PickBonusGameWinDialog/ContentPanel/BtnAccept");
        Assert.Equal($"{won:N0}", game.Text("PickBonusGameWinDialog/ContentPanel/CoinsBG/CoinsText"));
        game.Wait(3);

        game.Meet<PickBonusGameMainDialog>();
        game.Click("Hat0");
        game.Wait(1.3);
        var last = Won(0);
        expected += last;
        var tries = 0;
        // The count rises only for signup paths, because && skips it for the others. So the first
        // signup loses its reply and the next gets through.
        game.Server.Faults = path => path.Contains("signup") && tries++ == 0 ? Fault.LoseReply : Fault.None;
        game.Restart(killed: true);
        game.Meet("PlayedOutDialog");
        Assert.Equal(last, game.Number("PlayedOutDialog/ContentPanel/Text"));
        Assert.Equal((expected, expected), (Booked(), game.Coins));
    }
}
