using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The die on its button. It is golden while the next roll is sure to be a six.</summary>
public sealed class SnakeLadderRollPanel : IndieGameDicePanel
{
    /// <summary>Seconds for which the face shows before the piece moves.</summary>
    const float Reading = 0.6f;

    /// <summary>The clip of a super die that is rolling; empty for a plain one.</summary>
    string _sure = "";

    /// <summary>A roll has begun.</summary>
    [KeepOut] public Action? Rolling;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", OnRollClick);
        Listen(SnakesMsg.Deal, Rest);
        Listen(SnakesMsg.Status, Rest);
        Listen<string>(SnakesMsg.RollPanel, OnSetSnakeLadderRollPanelAniMsg);
        Listen<bool>(SnakesMsg.RollOver, _ =>
        {
            OnRollFailed();
            Rest();
        });
        Rest();
    }

    /// <summary>Both work only while a die is held; without one the button is empty anyway.</summary>
    public void OnSetSnakeLadderRollPanelAniMsg(string trigger)
    {
        if (!Temple.HasGameCard()) return;
        if (trigger == "idle") PlayAnimation(currentAniTrigger == "hide" ? "in" : trigger);
        else if (trigger == "hide") this.After(0.3f, () => PlayAnimation(trigger));
    }

    protected override string FaceClip(int value) => _sure == "" ? base.FaceClip(value) : _sure;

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
            if (!Temple.TestRollRequest(Begin, Reveal) && !Temple.IsRequesting)
                Stage.Bus.Send(SnakesMsg.RollOver, true);
            return;
        }
        Sound(NoDice_Key);
        Temple.OpenIndieGameBuffDialog();
    }

    void Begin()
    {
        if (Destroyed) return;
        _sure = Temple.CheckSuperDice("");
        Rolling?.Invoke();
        Sound(roll_Key, loop: true);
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

    /// <summary>Between rolls the button shows the next die, or none.</summary>
    void Rest()
    {
        if (Temple.IsRequesting) return;
        RefreshDiceImage();
        if (Temple.HasGameCard()) OnSetSnakeLadderRollPanelAniMsg("idle");
        else PlayAnimation("hide");
    }

    void RefreshDiceImage() =>
        Node.Get<Image>("Die/Cube/Body")!.Colour = Temple.mSuperDiceCount > 0 ? new(0xFFD646u) : Colour.White;
}
