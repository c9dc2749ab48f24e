/*
 * Turns presses into calls through three states: NORMAL takes a tap, AUTOSPIN repeats, Disable
 * takes nothing. A press only starts a timer; Update turns a long one into AUTOSPIN, and a release
 * before that makes a single call. The manager's StepEnded message then decides whether to call
 * again, wait for a tap or stay off. While a wild ball waits for its number the state is frozen.
 */
using Engine.Animation;
using Engine.Input;

namespace Events.Bingo;

/// <summary>A tap calls one ball. Held for more than a second, it calls again and again until it is let go.</summary>
public sealed class BingoGamePlayButtonStart : PointerRelay
{
    public enum SpinButtonState { NORMAL, AUTOSPIN, Disable }

    const float Hold = 1;

    /// <summary>
    /// IsFirst holds until the first step has ended and makes NORMAL play "idle". CheckHoldOn marks
    /// a press that has not led to a call yet.
    /// </summary>
    bool IsFirst = true, CheckHoldOn;
    double lastTime;

    public Animator? mAnimator;

    public SpinButtonState state { get; private set; }

    /// <summary>A wild ball waits for its number.</summary>
    public bool IsWilding { get; private set; }

    static BingoGameManager Bingo => BingoGameManager.Instance;

    protected override void Created()
    {
        Listen<bool>(BingoMsg.StepEnded, OnStepEnded);
        Listen(BingoMsg.CallFailed, TestRefresh);
        Listen(BingoMsg.Deal, Wake);
        Listen(BingoMsg.Status, Wake);
        // The manager lays out the next card 2.5 seconds after this message, so the button comes
        // back only after that.
        Listen(BingoMsg.CardFinished, () => this.After(4.7f, TestRefresh));
        Listen(BingoMsg.WildArmed, () =>
        {
            // Must come before IsWilding is set, since Enter does nothing from then on.
            Enter(SpinButtonState.Disable);
            IsWilding = true;
        });
        Listen<int>(BingoMsg.WildUsed, number =>
        {
            // Only 0 ends the waiting here; with a real number it lasts until StepEnded.
            if (number != 0) return;
            IsWilding = false;
            TestRefresh();
        });
    }

    protected override void Shown() => TestRefresh();

    public override void OnPress(Touch touch)
    {
        if (state == SpinButtonState.NORMAL) (CheckHoldOn, lastTime) = (true, Stage.Clock.Time);
    }

    protected override void Update()
    {
        // The hold must exceed a second: at exactly 1 it is still a tap.
        if (!CheckHoldOn || Stage.Clock.Time <= lastTime + Hold) return;
        CheckHoldOn = false;
        Enter(SpinButtonState.AUTOSPIN);
        Call();
    }

    public override void OnRelease(Touch touch)
    {
        // With the state back at NORMAL, the next StepEnded plans no further call.
        if (state == SpinButtonState.AUTOSPIN) Enter(SpinButtonState.NORMAL);
        else if (state == SpinButtonState.NORMAL && CheckHoldOn)
        {
            // Switched off before the call, so that a second tap can't start another; StepEnded or
            // a failure switches it on again.
            Enter(SpinButtonState.Disable);
            Call();
        }
        CheckHoldOn = false;
    }

    void Call()
    {
        // A call refused at once brings no StepEnded, so the button has to be restored here.
        if (!IsWilding && !Bingo.DoPlay()) TestRefresh();
    }

    void OnStepEnded(bool switched)
    {
        // A new card asks for balls itself.
        if (!IsWilding && !switched && !Bingo.HasGameCard()) this.After(1, Bingo.CheckNoBingoBall);
        // Cleared before Enter below, which would otherwise be ignored after a wild ball.
        IsWilding = IsFirst = false;
        if (switched || !Bingo.HasGameCard()) Enter(SpinButtonState.Disable);
        else if (state == SpinButtonState.AUTOSPIN) this.After(1, Call);
        else Enter(SpinButtonState.NORMAL);
    }

    /// <summary>
    /// New balls can only bring back a button that is off; a running AUTOSPIN is left alone.
    /// </summary>
    void Wake()
    {
        if (state == SpinButtonState.Disable) TestRefresh();
    }

    void TestRefresh() => Enter(Bingo.HasGameCard() ? SpinButtonState.NORMAL : SpinButtonState.Disable);

    void Enter(SpinButtonState next)
    {
        if (IsWilding) return;
        state = next;
        mAnimator?.Trigger(next == SpinButtonState.NORMAL && IsFirst ? "idle" : next.ToString().ToLowerInvariant());
    }
}
