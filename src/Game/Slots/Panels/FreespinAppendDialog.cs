/*
 * Announces spins added to a running series. InitUI wires the button, plays the sound and sets the
 * side lights; SetFreespinNum then writes the number with a plus sign into both labels.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Further spins during free spins.</summary>
public class FreespinAppendDialog : UIDialog, IFreespinDialog
{
    public Label? numText, numText2;
    public Button? BtnAccept;

    public override void InitUI()
    {
        base.InitUI();
        BtnAccept ??= Node.Get<Button>("Animation/BtnAccept");
        MonoFun.SetButtonOnClick1(BtnAccept, Close);
        AudioEntity.Instance.PlayEffect("BonusIn");
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, "bonus");
    }

    public void SetFreespinNum(int spinNum)
    {
        var number = $"+{spinNum}";
        MonoFun.SetText_text(numText, number);
        MonoFun.SetText_text(numText2, number);
        // Only a single spin changes the title; for other numbers it stays as the dialog came.
        if (spinNum == 1 && Node.Get<Label>("Animation/ContentPanel/Title") is { } title) title.Text = "ONE MORE SPIN!";
    }
}
