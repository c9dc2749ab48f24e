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
        BetConfig.GetInstance().MaximumBetting();
        game.Wait(2);
        Assert.InRange(game.Number("Grand/Face/Well/Text"), card, card + 1_000_000);
    }
}
