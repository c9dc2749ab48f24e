namespace Events.Tests.Reels;

/// <summary>Every event runs at once: lobby and machine have to find room for them all.</summary>
public sealed class FullHouseStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { AllEvents = true };

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        game.Wait(5);
        game.CloseDialogs();
        game.Picture("lobby");
        game.Enter("FantailGala");
        for (var spin = 0; spin < 5; spin++) game.Spin();
        game.CloseDialogs();
        game.Wait(4);
        game.Picture("machine");

        // The jackpots hang where the pendants do, so these wait behind their handle.
        game.Click("TopBar/BtnFold");
        game.Wait(1);
        game.Picture("pendants");
        var (tray, toast) = (game.Find("EventsTray"), game.Find("EventsTray").Parent!.Find("Wins/Lucky")!);
        Assert.True(tray.Children.Max(pendant => pendant.WorldPosition.X) + 50
            < toast.WorldPosition.X - toast.Size.X / 2, "a winner's tip covers the last pendant");
        game.Click("EventsTray/CashbackPanel");
    }
}
