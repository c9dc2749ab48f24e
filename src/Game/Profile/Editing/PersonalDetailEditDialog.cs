/*
 * Edits name, avatar and frame in one window. The two panels and the input field report through
 * callbacks, which only remember the choice, refresh the preview and switch the confirm button.
 * OnClickBtnConfirm alone writes to the profile, then tells the heads and names to redraw and
 * closes.
 */
using Engine.Controls;
using Game.Dialogs;

namespace Game.Profile.Editing;

/// <summary>Name, avatar and frame. Nothing changes before the player confirms.</summary>
public sealed class PersonalDetailEditDialog : ShowingUIDialog
{
    [Child("ContentPanel/Avatar")] AvatarItemUI mAvatarItemUI = null!;
    [Child("ContentPanel/InputField")] PersonalNameInputField inputField = null!;
    [Child("ContentPanel/BtnConfirm")] Button confirm = null!;
    [Child("ContentPanel/BtnConfirm/Mask")] Node mask = null!;

    /// <summary>
    /// Null while the player has chosen nothing new in that list.
    /// </summary>
    PersonalAvatarItem? currentItem, currentFrameItem;
    bool mIsChangeName;

    bool mIsChange => currentItem != null || currentFrameItem != null;

    public override void InitUI()
    {
        base.InitUI();
        Node.Get<PersonalDetailAvatarPanel>("ContentPanel/AvatarPanel")!.SetCurrentItem(SetCurrentItem);
        Node.Get<PersonalDetailAvatarFramePanel>("ContentPanel/AvatarFramePanel")!.SetCurrentItem(SetCurrentFrameItem);
        // Called at each keystroke and once more when the editing ends, then with an empty text if
        // the name was refused. " Ann" enables the button while it is typed and, with no other
        // change, disables it at the end.
        inputField.SetOnValueChangeCallBack(typed =>
        {
            mIsChangeName = typed != "";
            ChangeBtnStatus();
        });
        Node.OnTap("ContentPanel/BtnConfirm", OnClickBtnConfirm);
        ChangeBtnStatus();
        Listen(AvatarManager.OnRefreshAvatarMsg, RefreshAvatar);
        RefreshAvatar();
    }

    /// <summary>The preview is what confirming would give.</summary>
    public void RefreshAvatar()
    {
        // Lays down what is worn first. The two calls below do nothing on null, so only a chosen
        // part covers it, and a chosen avatar also stops the head from following the player's own.
        mAvatarItemUI.RefreshAvatar();
        mAvatarItemUI.SetAvatarIcon(currentItem?.ItemInfo);
        mAvatarItemUI.SetAvatarFrame(currentFrameItem?.ItemInfo as AvatarFrameItemInfo);
    }

    public void SetCurrentItem(PersonalAvatarItem item)
    {
        currentItem = item;
        ChangeBtnStatus();
        RefreshAvatar();
    }

    public void SetCurrentFrameItem(PersonalAvatarItem item)
    {
        currentFrameItem = item;
        ChangeBtnStatus();
        RefreshAvatar();
    }

    public void ChangeBtnStatus()
    {
        confirm.Enabled = mIsChange || mIsChangeName;
        mask.ActiveSelf = !confirm.Enabled;
    }

    public void OnClickBtnConfirm()
    {
        if (!mIsChange && !mIsChangeName) return;
        var player = UserProfile.Instance;
        if (currentItem != null) PersonalDetailManager.SavePersonalHeadPic(currentItem.ItemInfo);
        if (currentFrameItem != null) player.avatarFrame = currentFrameItem.ItemInfo.name;
        // Sent after both are stored, since the heads read the profile when they hear it.
        if (mIsChange) Stage.Bus.Send(PersonalDetailManager.RefreshHeadMsg);
        // A refused name is empty here, so a chosen avatar can still be confirmed and the old name
        // stays.
        if (inputField.InputName != "")
        {
            player.name = inputField.InputName;
            Stage.Bus.Send(PersonalDetailManager.RefreshNameMsg);
        }
        PersonalDetailManager.UpdateStatus();
        Close();
    }
}
