/*
 * Spins until a cash shot opens during respins, then compares WIN and the balance with the number
 * counting up in the dialog.
 */
using Engine.Objects;
using Engine.Screens;
using Game.Slots.Panels;
using Game.UI.Displays;
using Themes.Links;

namespace Themes.Tests.Links;

public sealed class CashShotTests
{
    /// <summary>What was counted in the dialog isn't counted once more below it.</summary>
    [Fact]
    public void WIN_and_the_balance_go_along_with_a_cash_shot_in_respins() => PlayedGame.Run(
        Seat.Seasoned with { Seed = 3 }, static game =>
    {
        game.Enter("RiruzuzizOrad");
        game.SpinUntil(() => game.Machine.currentIsRespin && game.Dialogs is [.., CashShotDialog]);
        var shot = game.Dialogs[^1].Node;
        // Both are read before the count begins: 500 and 9,000 must be 570 and 9,070 once 70 is
        // counted.
        var (win, balance) = (Shown<WinText>(), Shown<BalanceText>());
        game.Until(() => Shown<IncreaseText>(shot) > 0);
        game.Wait(1);
        var counted = Shown<IncreaseText>(shot);
        Assert.Equal((win + counted, balance + counted), (Shown<WinText>(), Shown<BalanceText>()));
        game.FinishSpin();

        // Takes the number on display at this moment, below the given node or else the current
        // scene.
        long Shown<T>(Node? top = null) where T : Component =>
            (top ?? Scenes.Of(game.Stage).Current)!.GetBelow<T>()!.Get<IncreaseText>()!.display;
    });
}
