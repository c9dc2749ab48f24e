/*
 * Checks that the button of an unfinished free-spin task in the welcome list takes the player from
 * the lobby to a machine where that task can really be completed.
 */
using Game.Bonuses.Welcome;
using Game.Tasks;

namespace Game.Tests.Bonuses;

public sealed class WelcomeHomeGoTests
{
    /// <summary>The machine that the welcome leads to has none.</summary>
    [Fact]
    public void The_way_to_free_spins_leads_to_a_machine_that_has_them()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Greeted = true, Level = 13, Coins = 50_000_000 });
        game.CloseDialogs();
        game.Enter("RadeDiz7_5Line");
        game.Spin();
        game.GoToLobby();
        game.Restart(days: 1);
        game.CloseDialogs();
        game.Click("WelcomeHomePendantItem");
        game.Meet<WelcomeHomeMainDialog>();
        var tasks = WelcomeHomeManager.Instance.GetTasksOfDay(1);
        // The place in the day's list also picks the row on the screen, so rows and tasks must
        // keep the same order.
        var place = tasks.FindIndex(static task => task is PlayFreeSpinTask);
        game.Click(game.Find("WelcomeHomeMainDialog/ContentPanel/Tasks").Children[place].Find("Doing")!);
        game.Until(() => game.Scene != "Lobby" && game.Dialogs.Count == 0);
        // The task is looked up anew after spinning, and 400 bounds the wait for free spins.
        game.SpinUntil(() => WelcomeHomeManager.Instance.GetTasksOfDay(1)[place].IsTaskCollect(), most: 400);
    }
}
