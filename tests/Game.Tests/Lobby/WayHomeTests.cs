/*
 * Checks where the lobby's list of cards stands after a visit to a machine, whichever way the
 * player went there. Each test sets the offset, leaves, comes back and compares; Visit does the
 * round trip through a card. The list is looked up afresh for each use, because the lobby that
 * held it is left in between.
 */
using Engine.Controls;
using Engine.Objects;
using Game.Lobby;
using Game.Tasks;

namespace Game.Tests.Lobby;

public sealed class WayHomeTests
{
    [Fact]
    public void The_way_home_ends_where_the_player_stood() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        ListView List() => game.Find("Cards/List").Get<ListView>()!;
        List().Offset = 3000;
        game.Wait(0.5);
        Visit(game, static card => Math.Abs(card.Node.WorldPosition.X) < 300);
        // A visit through a card may shift the list somewhat, so 1,000 either way is allowed;
        // entering without a card below allows only 1.
        Assert.InRange(List().Offset, 2000, 4000);

        // Not by a card, as from an event's window.
        var stood = List().Offset;
        game.Enter();
        game.GoToLobby();
        Assert.Equal(stood, List().Offset, 1f);

        List().Offset = 0;
        game.Enter();
        game.GoToLobby();
        Assert.Equal(0, List().Offset);

        game.Click("BtnMost");
        game.Wait(1);
        // Picks a card inside the favourites, whose visit must leave the main list at its start.
        Visit(game, static card => card.Node.GetAbove<FavouriteCardItem>() != null);
        Assert.Equal(0, List().Offset);

        // At the next start the machine played last comes first.
        game.Enter("VovizAdar");
        game.Restart();
        // The second round catches a shift that shows only after the first return.
        for (var i = 0; i < 2; i++)
        {
            Visit(game, static card => card.machineConfig!.name == "VovizAdar");
            Assert.Equal(0, List().Offset);
        }
    });

    /// <summary>
    /// True plays the first card's machine before going on to OrchardRiot, false goes there
    /// straight from the lobby. Both must end at offset 100.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_card_going_back_to_its_place_takes_nobody_along(bool tapsIt) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            ListView List() => game.Find("Cards/List").Get<ListView>()!;
            game.Enter("VovizAdar");
            game.Restart();
            List().Offset = 100;
            game.Wait(0.5);
            if (tapsIt)
            {
                game.Click("LobbyCardScrollItem/VovizAdar");
                game.Until(() => game.Scene != "Lobby" && !LoadingDialog.IsLoading);
            }
            // Straight on to another machine, as from a mission.
            TaskGoManager.Instance.GoToScene("OrchardRiot");
            game.Until(() => game.Scene == "OrchardRiot" && !LoadingDialog.IsLoading);
            game.GoToLobby();
            Assert.Equal(100, List().Offset, 1f);
        });

    /// <summary>
    /// Takes the first visible card that fits and throws if there is none, so the caller has to
    /// scroll it into view beforehand.
    /// </summary>
    static void Visit(PlayedGame game, Predicate<CardContainerNew> which)
    {
        game.Click(game.Find("Cards").GetAllBelow<CardContainerNew>(hidden: false).Find(which)!.Node);
        game.Until(() => game.Scene != "Lobby");
        game.GoToLobby();
    }
}
