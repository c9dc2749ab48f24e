namespace Events.Tests.Sales;

/// <summary>Each mark pays once, also the last, and also when it is collected weeks later.</summary>
public sealed class PurchaseChallengeStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Events = ["PurchaseChallenge"] };

    protected override void Play(PlayedGame game)
    {
        game.Banner("PurchaseChallenge", "PurchaseChallengeMainDialog");
        game.CloseDialogs();
        var gems = Gems();
        game.Buy("Shop_19_99");
        game.Meet("PurchaseChallengeMainDialog");
        game.Until(() => game.Shows("PurchaseChallengeSettlementDialog"));
        game.Click("PurchaseChallengeSettlementDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        Assert.Equal("$20/$100", game.Text("SliderPanel/Text"));
        game.Picture("two marks");

        // The title has given way to the counters, and comes back. In a taller window they pass above it.
        var dialog = game.Find("PurchaseChallengeMainDialog");
        float Title() => dialog.Find("ContentPanel/Title")!.Get<Engine.Graphics.Group>()?.Alpha ?? 1;
        Assert.Equal(dialog.Size.Y > 720 ? 1 : 0, Title());
        game.Until(() => Title() == 1);
        game.CloseDialogs();
        Assert.Equal(gems + 20, Gems());

        game.Buy("Shop_99_99");
        game.Meet("PurchaseChallengeSettlementDialog");
        game.Restart(days: 10, killed: true);
        game.CloseDialogs();
        game.Restart();
        game.CloseDialogs();
        Assert.Equal(gems + 270, Gems());

        long Gems() => game.Server.Setup.Read(game.Uid).Gems;
    }
}
