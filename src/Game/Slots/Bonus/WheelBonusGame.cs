using Engine.Controls;
using Engine.Graphics;
using Game.Slots.Data;

namespace Game.Slots.Bonus;

/// <summary>A prize wheel above the reels, which stops on the wedge that the spin has drawn.</summary>
public class WheelBonusGame : CameraMoveBonusGame
{
    public WheelController? wheelController;

    /// <summary>Starts the wheel, once in each bonus. Without it the machine's own class does that.</summary>
    public Button? spinBtn;

    Motion? _unattended;

    public WheelBonusAward bonusAward => (WheelBonusAward)GetBonusGameAward()!;

    public override void TranIn()
    {
        base.TranIn();
        SetWheelData();
        wheelController?.OnInitGameConfig(null, () =>
        {
            // Some wheels win themselves a dozen further turns.
            machineController.Stalls.Note();
            OnWheelEnd();
        }, null);
        if (spinBtn == null) return;
        spinBtn.Interactable = false;
        spinBtn.Clicked.Add(Press);
    }

    public override void OnEnterGame()
    {
        SetWheelData();
        MoveUp();
        AwaitSpin();
    }

    /// <summary>Gives the player the button, also for a further turn.</summary>
    public void AwaitSpin()
    {
        PlayWheelAnimation("idle");
        if (spinBtn == null) return;
        spinBtn.Interactable = true;
        _unattended = WhenUnattended(Press);
    }

    public void SetWheelData()
    {
        if (WheelData() is { } table) wheelController?.SetWheelData(table, 1, ChangeText);
    }

    public virtual RandomStrip<int>? WheelData() => (GetBonusGameData() as WheelBonusData)?.GetWheel(Data);

    /// <summary>Writes a wedge. Those without coins are the machine's own to name.</summary>
    public virtual void ChangeText(Label text, double v)
    {
        if (v > 0) text.Text = Utilities.AbbreviateNumber(Data.BonusCoins(v));
    }

    public virtual void StartWheel()
    {
        wheelController!.SetData(bonusAward.vs, bonusAward.i);
        wheelController.StartRoll();
    }

    public virtual void OnWheelEnd()
    {
        Sounds.PlayEffect(Win);
        PlayWheelAnimation("win");
        this.After(2, OnGameEnd);
    }

    protected void Press()
    {
        if (spinBtn is not { Interactable: true }) return;
        spinBtn.Interactable = false;
        _unattended?.Kill();
        Sounds.PlayEffect(Spin);
        PlayWheelAnimation("spin");
        StartWheel();
    }
}
