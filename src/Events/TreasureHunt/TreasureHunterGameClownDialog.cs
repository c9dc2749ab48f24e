/*
 * Lets the player pay to pass a number, and opens the box once the clown's data carries a reward.
 * A payment sends NextNumber, which this dialog hears itself, so paying and hitting lead to the
 * same check in OpenBox.
 */
using Engine.Animation;

namespace Events.TreasureHunt;

/// <summary>
/// The clown's table: hit his numbers one after the other, or pay gems to pass. His box opens after the last.
/// </summary>
public sealed class TreasureHunterGameClownDialog : UIDialog
{
    [Child("ContentPanel/Joker")] Animator joker = null!;
    [Child("ContentPanel/Box")] Animator box = null!;
    [Child("ContentPanel/BtnAccept")] Button pass = null!;

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        pass.Node.Write("Text", Hunt.mClownGems);
        pass.Clicked.Add(() =>
        {
            if (Hunt.CheckClownRoll()) Hunt.UseGemsForClown(() => Stage.Bus.Send(HuntMsg.NextNumber));
        });
        Listen<string>(HuntMsg.Joker, trigger => joker.Trigger(trigger));
        Listen(HuntMsg.NextNumber, OpenBox);
        Listen(HuntMsg.Status, ForceClose);
        // The reward may be there already when the dialog opens.
        OpenBox();
    }

    void OpenBox()
    {
        // The pass button also serves as the mark that the box has been opened: it is switched off
        // below, so later messages end here.
        if (Hunt.mClownData?.reward == null || !pass.Interactable) return;
        pass.Interactable = false;
        box.Trigger("open");
        Hunt.PlaySound("treasure");
        this.After(1.2f, () =>
        {
            Fade.Out(Node.Find("ContentPanel"));
            Node.Switch("Settlement", true);
        });
    }
}
