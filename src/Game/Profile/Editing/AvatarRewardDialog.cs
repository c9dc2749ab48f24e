/*
 * Shows an avatar that came with a letter and puts it on when the player accepts. InitUI takes the
 * letter out of the inbox, reports it as seen and looks its reward up in the Catalogue; the
 * subclass swaps Catalogue and Wear to do the same for frames.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Dialogs;

namespace Game.Profile.Editing;

/// <summary>An avatar was won; accepting wears it.</summary>
public class AvatarRewardDialog : UIDialog
{
    AvatarItemInfo? itemInfo;

    [ModuleInitializer]
    internal static void Register()
    {
        // Copies the parameters before adding its own, so the caller's dictionary stays unchanged.
        foreach (var dialog in new[] { nameof(AvatarRewardDialog), nameof(AvatarFrameRewardDialog) })
            ActionTable.Add("Open" + dialog, (para, log) =>
                new OpenDialog(new Dict(para ?? []) { ["DialogName"] = dialog, ["OpenMethod"] = "OpenAtOnce" }, log));
    }

    protected virtual IEnumerable<AvatarItemInfo> Catalogue => PersonalDetailManager.Instance.AvatarItemInfos;

    public override void InitUI()
    {
        base.InitUI();
        EventManager.Instance.RemoveServerEventByID(qmAction?.eventID);
        if (qmAction?.eventID is { Length: > 0 } letter) new EventSeenRequest(letter).Send();
        // The list may come under either spelling; the capital one wins.
        var reward = DictionaryUtil.GetListValue(qmAction?.para, "Reward")
            ?? DictionaryUtil.GetListValue(qmAction?.para, "reward");
        var name = DictionaryUtil.GetStringValue(reward?.FirstOrDefault() as Dict, "", "ExtraData", "Name");
        // Null for a name the catalogue lacks. The head then shows what the player wears now, and
        // accepting changes nothing but still opens the editor.
        itemInfo = Catalogue.FirstOrDefault(info => info.name == name);
        Node.Get<AvatarItemUI>("ContentPanel/Icon")!.TryOn(itemInfo);
        Node.OnTap("ContentPanel/BtnAccept", OnBtnClick, once: true);
    }

    protected virtual void Wear(AvatarItemInfo info) => PersonalDetailManager.SavePersonalHeadPic(info);

    void OnBtnClick()
    {
        if (itemInfo != null)
        {
            // Worn first, because the heads read the current avatar again when the message
            // arrives.
            Wear(itemInfo);
            PersonalDetailManager.UpdateStatus();
            Stage.Bus.Send(PersonalDetailManager.RefreshHeadMsg);
            Stage.Bus.Send(AvatarManager.OnRefreshAvatarMsg);
        }
        if (!DialogManager.IsOpen<PersonalDetailEditDialog>()) DialogManager.OpenAtOnce<PersonalDetailEditDialog>();
        Close();
    }
}
