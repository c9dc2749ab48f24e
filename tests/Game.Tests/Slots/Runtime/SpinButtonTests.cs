/*
 * Checks the spin button: a tap spins or stops, a hold starts automatic spins, and its word and
 * brightness follow the machine. The tests call OnPress and OnRelease directly and move the
 * stage's clock between them, so the length of a press is exact. Results are read from the
 * machine's state, the button's state and the ActiveButtons messages heard.
 */
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

public sealed class SpinButtonTests : MachineFixture
{
    readonly SpinButtonStyle _button = new();
    readonly Label _word = new();
    readonly ReelButtonStyle _reels = new();

    /// <summary>
    /// The labels are in place before the button is added. Listening begins after Open, so messages
    /// from opening the machine aren't counted.
    /// </summary>
    void OpenWithButtons()
    {
        Open();
        Listen("ActiveButtons");
        var spin = new Node("Spin");
        spin.Add("Text").Add(_word);
        spin.Add("Hint").Add("Text").Add(new Label());
        spin.Add(_button);
        Stage.Root.Add(spin);
        _reels.mSpinButtonStyle = _button;
        Stage.Root.Add("Reels").Add(_reels);
        Stage.Step();
        Stage.Step();
    }

    /// <summary>
    /// Time runs while the pointer is down: 0.1 s counts as a tap, 1.2 s as a hold.
    /// </summary>
    void Press(double seconds)
    {
        var touch = InputService.Of(Stage).Pointer;
        _button.OnPress(touch);
        Stage.Advance(seconds);
        _button.OnRelease(touch);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_spins_and_the_next_one_stops_the_reels(bool onReels)
    {
        OpenWithButtons();
        void Tap()
        {
            // The reels act on the release alone and pass the tap to the button they were given.
            if (onReels) _reels.OnRelease(InputService.Of(Stage).Pointer);
            else Press(0.1);
        }

        Tap();
        Assert.True(State.spinning);
        Stage.Advance(0.2);
        // While fast stops are disabled, a tap during the spin changes nothing.
        Machine.fastStopDisabled = true;
        Tap();
        Assert.False(Machine.fastStop);
        Machine.fastStopDisabled = false;
        Tap();
        Assert.True(Machine.fastStop);
        Assert.InRange(Until(() => Machine.State == GameState.READY), 0, 0.5);
        Until(() => !State.spinning);
        // Four taps were made up to here at most as stops, never as a second spin, so the count is
        // still 1.
        Assert.Equal((1, false, SpinButtonState.NORMAL), (State.totalSpinTime, State.autoRun, _button.state));

        _button.StopRun(SpinButtonState.Disable);
        Tap();
        Assert.False(State.spinning);
    }

    [Fact]
    public void The_button_says_STOP_until_held_reels_stand()
    {
        OpenWithButtons();
        Press(0.1);
        // The reels are held for 3 s, which keeps the word STOP on the button long enough to be
        // looked at in each condition.
        Machine.HoldReels(3);
        Stage.Advance(0.2);
        Assert.Equal(("STOP", false), Look());
        Machine.fastStopDisabled = true;
        Stage.Advance(0.2);
        Assert.Equal(("STOP", true), Look());
        Machine.fastStopDisabled = false;
        Press(0.1);
        Stage.Advance(2);
        // The stop has been asked for but the reels are still held, so the button is dim and
        // offers no second stop.
        Assert.Equal(("STOP", true), Look());
        Until(() => Machine.State == GameState.READY);
        Until(() => !State.spinning);
        Stage.Advance(0.2);
        Assert.Equal(("SPIN", false), Look());

        // What follows the reels has to end before the next spin.
        State.spinning = true;
        Stage.Advance(0.2);
        Assert.Equal(("SPIN", true), Look());

        (string, bool IsDim) Look() => (_word.Text, _button.Get<Group>() is { Colour.R: < 0.7f });
    }

    [Fact]
    public void A_hold_spins_on_until_the_next_tap()
    {
        OpenWithButtons();
        Press(1.2);
        // The spin starts while the button is still down, and letting go neither stops its reels
        // nor ends the automatic spins.
        Assert.Equal((1, true, false, SpinButtonState.AUTOSPIN),
            (State.totalSpinTime, State.autoRun, Machine.fastStop, _button.state));
        Until(() => State.totalSpinTime == 3);
        Heard.Clear();
        Press(0.1);
        // The tap ends the automatic spins without stopping the third one. No ActiveButtons is
        // heard yet because that spin is still running.
        Assert.Equal((false, SpinButtonState.NORMAL, ""), (State.autoRun, _button.state, Taken()));
        Until(() => !State.spinning);
        Stage.Advance(5);
        Assert.Equal((3, "ActiveButtons"), (State.totalSpinTime, Taken()));

        // Who clicks twice to end them doesn't pay for another one.
        Press(1.2);
        // Two more spins after the third make 5. The wait ends in the pause before a sixth, where
        // the first tap switches off and the second, 0.25 s later, must not start one.
        Until(() => State is { totalSpinTime: 5, spinning: false });
        Press(0.1);
        Stage.Advance(0.25);
        Press(0.1);
        Stage.Advance(5);
        Assert.Equal(5, State.totalSpinTime);
    }

    [Fact]
    public void A_hold_is_not_offered_during_free_spins()
    {
        OpenWithButtons();
        var hint = _button.Node.Find("Hint")!;
        // The flag is set by hand, so the hint is tested without winning free spins.
        State.currentIsFreespin = true;
        Stage.Advance(1);
        Assert.False(hint.Active);
        State.currentIsFreespin = false;
        Stage.Advance(1);
        Assert.True(hint.Active);
    }

    [Fact]
    public void A_hold_goes_on_when_a_dialog_beside_it_closes_but_not_when_the_button_hides()
    {
        OpenWithButtons();
        DialogManager.OpenAtOnce<UIDialog>(loadGameobjet: static (_, _) => new Node("Cheer"));
        _button.OnPress(InputService.Of(Stage).Pointer);
        Stage.Advance(0.5);
        // Hidden after 0.5 s of holding. The press isn't resumed when the button returns, though
        // the pointer was never released.
        _button.Node.ActiveSelf = false;
        Stage.Advance(1);
        _button.Node.ActiveSelf = true;
        Stage.Advance(1);
        Assert.Equal(0, State.totalSpinTime);

        _button.OnPress(InputService.Of(Stage).Pointer);
        Stage.Advance(0.5);
        DialogManager.Top!.ForceClose();
        // 0.5 s before the dialog closes and 0.6 s after it add up to one unbroken hold.
        Stage.Advance(0.6);
        Assert.Equal(1, State.totalSpinTime);
    }

    [Fact]
    public void A_tap_that_begins_in_a_bonus_game_and_ends_after_it_is_no_hold()
    {
        OpenWithButtons();
        Press(0.1);
        Until(() => !State.spinning);
        (State.spinning, State.IsInBonusGame) = (true, true);
        _button.OnPress(InputService.Of(Stage).Pointer);
        // The bonus game ends between press and release, so the release finds a machine at rest
        // and starts the second spin as a plain tap.
        State.spinning = State.IsInBonusGame = false;
        _button.OnRelease(InputService.Of(Stage).Pointer);
        Assert.Equal((2, SpinButtonState.NORMAL), (State.totalSpinTime, _button.state));
    }

    [Fact]
    public void Coming_back_from_a_rest_between_automatic_spins_gives_the_buttons_back()
    {
        OpenWithButtons();
        Press(1.2);
        // The pause between two automatic spins: nothing turns, yet the player may not act.
        Until(() => State is { totalSpinTime: 2, spinning: false });
        Heard.Clear();
        Assert.False(State.MayAct);
        Stage.Bus.Send("OnApplicationResume");
        Assert.Equal((true, "ActiveButtons"), (State.MayAct, Taken()));
    }

    [Fact]
    public void A_spin_without_money_ends_the_hold()
    {
        OpenWithButtons();
        // Below the bet of 1,000, so the hold's first spin is refused and autoRun must not stay
        // on.
        Game.Account.UserProfile.Instance.coin = 10;
        Press(1.2);
        Assert.Equal((0, false, SpinButtonState.NORMAL), (State.totalSpinTime, State.autoRun, _button.state));
    }
}
