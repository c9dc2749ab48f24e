/*
 * Drives the whole game with keys and the pointer, and checks what they do in the lobby, at a
 * machine, in a dialog and over a banner. Each test runs in a PlayedGame of its own with a
 * seasoned player. Waits between the inputs matter, as the same key means different things when
 * pressed soon after another or held.
 */
using Engine.Input;
using Game.Dialogs;
using Game.Lobby;

namespace Game.Tests.Core;

/// <summary>The game with a desktop's keyboard and mouse.</summary>
public sealed class DesktopHabitTests
{
    const string Card = "LobbyCardScrollItem/FantailGala";

    [Fact]
    public void Arrows_turn_the_lobby_and_the_space_bar_spins_holds_and_stops() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        // Measured anew at each call: where the strip that holds the card stands across the
        // screen. Turning to the right moves it left, so the number falls.
        float Place() => game.Find(Card).Parent!.ToWorld(default).X;
        var start = Place();
        game.Input.Tap(Key.Right);
        game.Wait(1);
        Assert.True(Place() < start - 300);
        game.Input.Tap(Key.Left);
        game.Wait(1);
        Assert.Equal(start, Place(), 1f);

        game.Enter();
        game.Input.Tap(Key.Space);
        Assert.True(game.Machine.spinning);
        // The spin must be over first, so that the held key meets a machine at rest and isn't
        // taken as a wish to stop.
        game.FinishSpin();
        game.Input.KeyDown(Key.Space);
        // Holding the bar this long turns on the automatic run; a short tap afterwards ends it.
        game.Wait(1.2);
        game.Input.KeyUp(Key.Space);
        Assert.True(game.Machine.autoRun);
        game.Input.Tap(Key.Space);
        Assert.False(game.Machine.autoRun);
    });

    /// <summary>
    /// A button beside another isn't meant unless the window names it, nor what lies beneath the window.
    /// </summary>
    [Theory]
    [InlineData(Key.Space, "NetWorkDialog", true)]
    [InlineData(Key.Enter, "NetWorkDialog", true)]
    [InlineData(Key.Space, "LevelUpDialog", true)]
    [InlineData(Key.Space, "HatCarnivalScoreDialog", true)]
    [InlineData(Key.Escape, "FacebookBindDialog", true)]
    [InlineData(Key.Space, "AndroidBackConfirmDialog", false)]
    [InlineData(Key.Right, "AndroidBackConfirmDialog", false)]
    public void A_key_presses_the_only_button_of_a_window(Key key, string window, bool closes) => PlayedGame.Run(
        Seat.Seasoned, game =>
    {
        // The window is opened over a machine on purpose: a space bar that slipped through would
        // start a spin there, which the last check would see.
        game.Enter();
        game.Do("OpenDialog", new() { ["DialogName"] = window });
        game.Meet(window);
        game.Input.Tap(key);
        game.Wait(1.5);
        // Top is null once the window has closed. The question whether to leave has to stay open,
        // since neither key may choose an answer for the player.
        Assert.Equal(closes, DialogManager.Top == null);
        Assert.False(game.Machine.spinning);
    });

    [Fact]
    public void The_back_key_closes_the_menu_and_leaves_the_machine_only_after_a_pause() => PlayedGame.Run(
        Seat.Seasoned, static game =>
        {
            game.Enter();
            game.Click("TopBar/BtnMenu");
            game.Wait(0.5);
            // The first press closes the menu. The second follows after only 0.4 seconds and must
            // not leave the machine; the third comes a full second later and does.
            foreach (var pause in new[] { 0.4, 1 })
            {
                game.Input.Tap(Key.Escape);
                game.Wait(pause);
            }
            Assert.Equal("OrchardRiot", game.Scene);
            game.Input.Tap(Key.Escape);
            game.Until(() => game.Scene == "Lobby");
        });

    [Fact]
    public void Banners_stay_while_the_pointer_rests_on_them() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        // A banner with a single unit has nothing to turn to, so one with several is picked.
        var banners = game.Stage.Root.GetAllBelow<CarouselAdUnitItem>(hidden: false).Find(unit => unit.Count > 1)!;
        game.Input.Move(banners.Node.ToWorld(banners.Node.Corner + banners.Node.Size / 2));
        // One that is under way comes to rest first.
        game.Wait(1);
        var shown = banners.Current;
        // Within tells whether the condition came true in the given seconds: eight are too few
        // while the pointer rests there, and enough once it has moved away.
        Assert.False(game.Within(8, () => banners.Current != shown));
        game.Input.Move(default);
        Assert.True(game.Within(8, () => banners.Current != shown));
    });
}
