/*
 * Plays one long visit to the lobby, where each step starts from what the last one left on the
 * screen. Cards lists the visible machine cards, and MachineOf names them, so that the lists
 * before and after the favourites can be compared. It then pages to a locked card, whose tip must
 * name the level, vanish by itself and stay away when the card is dragged.
 */
using Engine.Input;
using Engine.Objects;
using Game.Lobby;
using Game.Slots.Data;

namespace Game.Tests.Lobby;

/// <summary>A newcomer looks through the lobby: at a locked machine, and at the favourites.</summary>
public sealed class BrowsingStory : StoryTest
{
    protected override Seat Seat => Seat.Newcomer;

    protected override void Play(PlayedGame game)
    {
        EveryCardHasItsLineBeforeThePoolsCome(game);
        var first = Cards(game).Select(MachineOf).ToHashSet();
        game.Click("BtnMost");
        game.Wait(1);
        game.Picture("favourites");
        var open = Cards(game).Select(MachineOf).ToArray();
        // No machine may have two cards, and each favourite must have one; others may stand beside
        // them.
        Assert.Equal(open.Distinct(), open);
        Assert.Superset(LobbyModelCardManager.Instance.GetFavouriteMachine().ToHashSet(), open.ToHashSet());
        Assert.False(game.Find("Cards/BtnBack").Contains(game.Find("BtnMost").WorldPosition),
            "the arrow covers the favourites");

        game.Click("BtnMost");
        game.Wait(1);
        if (game.Shows("Cards/BtnBack")) game.Click("Cards/BtnBack");
        game.Wait(1);
        // The first machines must all be back; more cards than before are allowed.
        Assert.Superset(first, Cards(game).Select(MachineOf).ToHashSet());

        // Back again while the machines are still leaving.
        game.Input.Click("BtnMost/BtnOnly");
        game.Wait(0.07);
        game.Input.Click("TopBar/Left/BtnBack");
        game.Wait(1);
        Assert.True(game.Shows("BtnMost") && !game.Shows("TopBar/Left/BtnBack"));

        // Thirty pages bound the search; if no card fits by then, First below throws and the story
        // fails.
        for (var page = 0; page < 30 && !Cards(game).Any(InReachAndLocked); page++)
        {
            game.Click("Cards/BtnNext");
            game.Wait(0.6);
        }
        var locked = Cards(game).First(InReachAndLocked);
        game.Click(locked.Node);
        game.Wait(0.7);
        game.Picture("locked");
        Assert.Equal($"LEVEL {locked.machineConfig!.requiredLevel}",
            game.Text($"{MachineOf(locked)}/LockTipPanel/Animation/Text"));
        game.Wait(3);
        Assert.False(game.Shows($"{MachineOf(locked)}/LockTipPanel"));
        // For a newcomer most of the list is locked: he drags it by such cards.
        game.Drag(MachineOf(locked), new(-60, 0));
        // A drag that begins on a locked card must not count as a click, which would open the tip
        // again.
        Assert.False(game.Shows($"{MachineOf(locked)}/LockTipPanel"));
    }

    static void EveryCardHasItsLineBeforeThePoolsCome(PlayedGame game)
    {
        // Empty server data puts the rooms back to the time before the pools are known. The wait
        // at the end lets the amounts return for the rest of the story.
        foreach (var room in JackpotData.Instance.jackpotRooms.Values) room.SetJackpotServerData(new());
        foreach (var card in Cards(game)) card.RefreshUI();
        Assert.All(Cards(game), card => Assert.True(card.Node.Find("Feature")!.Active, MachineOf(card)));
        game.Until(() => game.Shows("Jackpot/Amount"));
    }

    static IEnumerable<CardContainerNew> Cards(PlayedGame game) =>
        game.Find("Cards").GetAllBelow<CardContainerNew>(hidden: false);

    static string MachineOf(CardContainerNew card) => card.machineConfig!.name;

    /// <summary>
    /// A card further than 540 from the middle doesn't count, locked or not, as the story has to
    /// click it.
    /// </summary>
    static bool InReachAndLocked(CardContainerNew card) =>
        card.Node.Find("Locked")!.Active && Math.Abs(card.Node.WorldPosition.X) < 540;
}
