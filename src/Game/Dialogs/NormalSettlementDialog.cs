/*
 * Builds the award from the opening action's "ButtonAction" entry in InitUI and shows its count at
 * once, but carries it out only when the button is clicked.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>The end of an activity: its button collects the coins that the action brings.</summary>
public class NormalSettlementDialog : UIDialog
{
    [Child("ContentPanel/CoinsText")] protected Label? CoinsText;
    [Child("ContentPanel/BtnAccept")] protected Button? BtnAccept;

    public override void InitUI()
    {
        base.InitUI();
        if (BtnAccept == null) return;
        // A missing entry, or one that yields another kind of action than AddCoin, falls to the
        // else branch, where the button just closes the dialog.
        if (DictionaryUtil.GetDictionaryValue(qmAction?.para, "ButtonAction") is { } info
            && QMActionManager.getInstance().CreateQMAction(info) is AddCoin award)
        {
            award.eventID = qmAction!.eventID;
            if (CoinsText != null) CoinsText.Text = Utilities.ThousandSeparatorNumber(award.count);
            MonoFun.SetButtonOnClick(BtnAccept, () =>
            {
                award.SetOwnerName(BtnAccept.Node.Name).SetOwner(BtnAccept.Node);
                award.doAction();
                Close();
            });
        }
        else BtnAccept.Clicked.Add(() => Close());
    }
}
