/*
 * Plays two rounds of the raffle, each decided while the player is away for 28 days, and checks
 * which result dialog greets him on his return. The first round rests on a single purchase, the
 * second on 100,000 tickets given on the server, which make a win all but certain.
 */
namespace Events.Tests.Purchases;

/// <summary>Buys a ticket that loses; in the next round holds so many that one wins.</summary>
public sealed class RaffleStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 40, Events = ["Raffle"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("BrixaRaffleActivityDialog", "OpenBrixaRaffleActivityDialog")];

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        game.Buy("Shop_1_99");
        game.Meet("BrixaRaffleCardDialog");
        Assert.Equal("x2", game.Text("Tickets/Text"));
        game.Restart(days: 28);
        game.Meet("BrixaRaffleFailDialog");
        game.CloseDialogs();

        game.Server.Setup.Give(game.Uid, "BrixaRaffle", 100_000);
        // The first round has already met the fail dialog, which would spoil the last check.
        game.Met.Clear();
        game.Restart(days: 28);
        // Read after the draw but before the prize is accepted, so the difference is the prize
        // alone.
        var gems = game.Server.Setup.Read(game.Uid).Gems;
        game.Meet("BrixaRaffleSuccessDialog");
        game.Click("BrixaRaffleSuccessDialog/ContentPanel/BtnAccept");
        game.CloseDialogs();
        game.Booked();
        Assert.Equal(gems + 1000, game.Server.Setup.Read(game.Uid).Gems);
        Assert.DoesNotContain("BrixaRaffleFailDialog", game.Met);
    }
}
