namespace Events.Tests.WinnerClub;

public sealed class BoosterTests
{
    /// <summary>Nothing that the purchase has brought stands before the reels, and the way there costs no time.</summary>
    [Fact]
    public void A_free_booster_of_a_purchase_runs_its_whole_minute_on_the_reels() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["WinnerClub", "WinnerBooster", "HatCarnival"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 3);
            game.Restart();
            game.CloseDialogs();
            game.Buy("Turbo_1_99");
            game.Meet("WinnerBoosterMainDialog");
            game.Met.Clear();
            game.Click("WinnerBoosterMainDialog/ContentPanel/BtnAccept");
            game.Wait(20);
            Assert.Empty(game.Met.Except(["WaitingDailog", "LoadingDialog"]));
            game.StartSpin();
            game.Wait(0.5);
            Assert.InRange(game.Number("WinnerBoosterPanel/UnLock/Slider/Text"), 59, 60);
            game.FinishSpin();
        });
}
