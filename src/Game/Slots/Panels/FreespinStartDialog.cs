/*
 * Tells the player how many free spins he has won, then lets the reels go on once it closes.
 * InitUI plays the sound, ties the accept button to Close and hands both to CloseAfter with the
 * delay; SetFreespinNum writes the number. Callbacks for the dialog's clips are kept by a
 * FreespinStartAnimation component.
 */
using Engine.Controls;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Announces won free spins.</summary>
public class FreespinStartDialog : UIDialog, IFreespinDialog
{
    /// <summary>Seconds until it closes by itself, where it has no button.</summary>
    public float delayTime = 4;

    public SlotController? slotController => SlotController.Current;

    public override void InitUI()
    {
        base.InitUI();
        AudioEntity.Instance.PlayEffect("FreeSpinIn");
        // Either layout's button will do; without one, CloseAfter gets null.
        var accept = MonoFun.SetButtonOnClick(Node.Get<Button>("Animation/BtnAccept/")
            ?? Node.Get<Button>("Animation/ContentPanel/BtnAccept"), Close);
        FeatureDialogs.CloseAfter(this, accept, delayTime);
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, "bonus");
    }

    public virtual void SetFreespinNum(int spinNum)
    {
        var number = $"{spinNum}";
        var first = MonoFun.FindTextAndSetText(Node, "Animation/Text/", number);
        var second = MonoFun.FindTextAndSetText(Node, "Animation/Text/Add/", number);
        // The first two texts may both exist and both get the number. The third belongs to another
        // layout and is tried only where neither was found.
        if (first == null && second == null) MonoFun.FindTextAndSetText(Node, "Animation/ContentPanel/Text/", number);
    }

    public override void Close()
    {
        base.Close();
        // Does nothing when the machine is already gone, as the dialog may outlast it.
        slotController?.machineGameState?.machineController.Living()?.reelsAnimation.OnFreespinStartDialogClose();
    }

    public void FreespinInAnimation(Action callback) =>
        FeatureDialogs.Relay<FreespinStartAnimation>(this)?.FreespinInCallBack = callback;
    public void FreespinOutAnimation(Action callback) =>
        FeatureDialogs.Relay<FreespinStartAnimation>(this)?.FreespinOutCallBack = callback;
}
