/*
 * Saves the typed address through UpdateExtraData and, once that succeeds, pays the bonus with an
 * AddCoin action that carries the event ID of this dialog's action.
 */
using Engine.Controls;
using Game.Actions;
using Game.Dialogs;

namespace Game.Bonuses.Asking;

/// <summary>Stores an address with the account, and pays the bonus for it at once.</summary>
public sealed class GetEmailDialog : EmailDialog
{
    Button RegisterButton => Panel.Get<Button>("BtnAccept")!;

    public override void InitUI()
    {
        base.InitUI();
        BonusViews.Roll(Panel, "Gift/Text", GroupConfig.eBindBonus);
        RegisterButton.Clicked.Add(OnClickCollect);
    }

    void OnClickCollect()
    {
        // The action must exist before anything is sent, since its event ID is read when the
        // answer comes.
        if (qmAction == null || CheckInputText() is not { } address) return;
        RegisterButton.Interactable = false;
        new UpdateExtraData(new() { ["email"] = address }, (success, _) => OnRegisterCallBack(success)).Send();
    }

    void OnRegisterCallBack(bool success)
    {
        if (Destroyed || MUIDisplayState != UIDisplayState.Normal) return;
        // After a success the button stays off, so the bonus is not requested twice; after a
        // failure it allows another try.
        RegisterButton.Interactable = !success;
        if (!success)
        {
            ShowError("Network error, try again");
            return;
        }
        new AddCoin(new() { ["Count"] = (long)GroupConfig.eBindBonus }, null) { eventID = qmAction!.eventID,
            owner = RegisterButton.Node }.doAction();
        Close();
    }
}
