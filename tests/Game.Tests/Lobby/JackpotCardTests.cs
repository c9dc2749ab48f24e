/*
 * Compares the jackpot amount promised in the lobby with the one shown inside the machine. One
 * test takes the promise from a machine's card, the other from the dialog where a bet is chosen on
 * the way in. Both read the promise first and the machine's own display last, so the second figure
 * may have grown but may not be lower.
 */
using Engine.Controls;
using Game.Lobby;
using Game.Slots.Data;

namespace Game.Tests.Lobby;

public sealed class JackpotCardTests
{
    [Theory]
    [InlineData("FantailGala")]
    [InlineData("DadurOzerar")]
    public void A_card_promises_what_the_machine_shows_at_the_highest_bet(string machine)
    {
        using var game = new PlayedGame(Seat.Newcomer with { Level = 13, Coins = 50_000_000 });
        var card = game.Number(machine + "/Jackpot/Amount");
        game.Enter(machine);
        // The card's figure is matched against the highest bet, so the bet is raised before the
        // pot is read.
        BetConfig.GetInstance().MaximumBetting();
        game.Wait(2);
        Assert.InRange(game.Number("Grand/Face/Well/Text"), card, card + 1_000_000);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(25)]
    [InlineData(520)]
    public void The_bets_on_the_way_in_reach_the_pots_shown_there(int level)
    {
        using var game = new PlayedGame(Seat.HighRoller with { Level = level });
        game.Click("SugarVolcano");
        var bets = game.Meet<CommonJackpotBetSelectDialog>().Node.Find("ContentPanel/Bets")!;
        var promised = game.Number("PrizeText_1/Well");
        // Picks the last bet that is both shown and open to this level, whichever that is.
        game.Click(bets.Children.Last(static bet => bet.Active && bet.Get<Button>()!.Interactable));
        game.Until(() => game.Scene == "SugarVolcano" && !LoadingDialog.IsLoading);
        game.Wait(2);
        Assert.InRange(game.Number("PrizeText_1/Well"), promised, promised + 1_000_000);
    }
}
