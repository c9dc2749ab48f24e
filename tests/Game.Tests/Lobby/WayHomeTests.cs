using Engine.Controls;
using Engine.Objects;
using Game.Lobby;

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
        Visit(game, static card => card.Node.GetAbove<FavouriteCardItem>() != null);
        Assert.Equal(0, List().Offset);

        // At the next start the machine played last comes first.
        game.Enter("VovizAdar");
        game.Restart();
        for (var i = 0; i < 2; i++)
        {
            Visit(game, static card => card.machineConfig!.name == "VovizAdar");
            Assert.Equal(0, List().Offset);
        }
    });

    static void Visit(PlayedGame game, Predicate<CardContainerNew> which)
    {
        game.Click(game.Find("Cards").GetAllBelow<CardContainerNew>(hidden: false).Find(which)!.Node);
        game.Until(() => game.Scene != "Lobby");
        game.GoToLobby();
    }
}
