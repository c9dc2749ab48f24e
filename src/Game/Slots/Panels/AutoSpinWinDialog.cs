/*
 * Fills in the number of spins and, if asked, the extra award, which must be in AwardExtraAdd
 * before SetNum is called. InitUI has to run first, as it finds the labels that SetNum writes.
 */
using Engine.Graphics;
using Game.Dialogs;

namespace Game.Slots.Panels;

/// <summary>How many automatic spins were played, and what they brought beside.</summary>
public class AutoSpinWinDialog : UIDialog
{
    Label? TextNum, ExtraAwardTxt;
    Node? ImageBellow;

    sealed class Extra
    {
        public int Awards;
    }

    /// <summary>Shown once, then 0 again.</summary>
    public static int AwardExtraAdd
    {
        // The amount is held by a service of the current stage, not by the dialog.
        get => Stage.Current.Service(static () => new Extra()).Awards;
        set => Stage.Current.Service(static () => new Extra()).Awards = value;
    }

    public override void InitUI()
    {
        base.InitUI();
        TextNum = Node.Get<Label>("TextNum/");
        ImageBellow = Node.Find("ImageBellow/");
        ExtraAwardTxt = Node.Get<Label>("ImageBellow/TxtExtraAward/");
        bResponseBackButton = false;
        AutoQuit = true;
        DisplayTime = 4;
    }

    public void SetNum(int times, bool isShow)
    {
        MonoFun.SetSceneObject_Active(ImageBellow, isShow);
        MonoFun.SetText_text(TextNum, Utilities.ThousandSeparatorNumber(times));
        // Without the extra part the amount is not cleared, so a later call can still show it.
        if (!isShow) return;
        MonoFun.SetText_text(ExtraAwardTxt, Utilities.ThousandSeparatorNumber(AwardExtraAdd));
        AwardExtraAdd = 0;
    }
}
