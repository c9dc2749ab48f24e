using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The die on its button. It is golden while the next roll is sure to be a six.</summary>
public sealed class SnakeLadderRollPanel : IndieGameDicePanel
{
    /// <summary>Seconds for which the face shows before the piece moves.</summary>
    const float Reading = 0.6f;

    /// <summary>A roll has begun.</summary>
    [KeepOut] public Action? Rolling;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", OnRollClick);
        Listen(SnakesMsg.Deal, RefreshDiceImage);
        Listen<bool>(SnakesMsg.RollOver, _ =>
        {
            OnRollFailed();
            RefreshDiceImage();
        });
        RefreshDiceImage();
    }

    public override void OnRollEnd(int value)
    {
        Sound("dice_1");
        this.After(Reading, () => Stage.Bus.Send(SnakesMsg.Rolled, value));
    }

    void OnRollClick()
    {
        if (Temple.HasGameCard() || Temple.mShowLevelAward || Temple.mShowFinalAward)
        {
            // An award that was left uncollected comes first.
            if (!Temple.TestRollRequest(Begin, Reveal) && !Temple.IsRequesting) Stage.Bus.Send(SnakesMsg.RollOver, true);
            return;
        }
        Sound(NoDice_Key);
        Temple.OpenIndieGameBuffDialog();
    }

    void Begin()
    {
        if (Destroyed) return;
        Rolling?.Invoke();
        AudioEntity.Instance.PlayEffect(roll_Key);
        OnRollStart();
    }

    /// <summary>A late answer may find another board open, which only has to be drawn anew.</summary>
    void Reveal(int pips)
    {
        if (!Destroyed) OnRollResponse(pips);
        else
        {
            Temple.IsMoving = false;
            Temple.SnakeLadderMoveEnd();
            Stage.Current.Bus.Send(SnakesMsg.Status);
        }
    }

    void RefreshDiceImage() =>
        Node.Get<Image>("Die/Cube/Body")!.Colour = Temple.mSuperDiceCount > 0 ? new(0xFFD646u) : Colour.White;
}
