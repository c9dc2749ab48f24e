/*
 * One entry of the list in the profile editor. Init ties it to a catalogue entry and to the
 * panel's callback; the panel then calls SetIsSelect to mark it. A tap chooses an unlocked entry,
 * and on a locked one shows where it is won or opens the purchase.
 */
using Engine.Controls;
using Game.Dialogs;

namespace Game.Profile.Editing;

/// <summary>An avatar to choose, to buy, or still to be won.</summary>
public class PersonalAvatarItem : Component
{
    const string Lock_format = "FROM {0}";

    Action? mSelectCallBack;

    public AvatarItemInfo ItemInfo { get; private set; } = new();

    protected static PersonalDetailManager Profile => PersonalDetailManager.Instance;

    /// <summary>
    /// Needs both a price and a missing ownership: price 0 is open to everybody, price 500 only to
    /// those who own it.
    /// </summary>
    protected bool IsLocked => ItemInfo.IsNeedUnLock() && !IsUnLock();

    public virtual void Init(AvatarItemInfo info, Action callBack)
    {
        (ItemInfo, mSelectCallBack) = (info, callBack);
        Node.Name = info.name;
        Node.OnTap("", OnClick);
        Node.OnTap("BtnUnLock", OnUnLock);
        Node.Write("BtnUnLock/Price/Text", (long)info.price);
        Node.Write("TipsPanel/Text", GetLockText());
        ShowOn(Node.Get<AvatarItemUI>("Head")!);
    }

    public virtual string GetLockText() =>
        ItemInfo.source == "" ? "" : Lock_format.Replace("{0}", ItemInfo.source.ToUpperInvariant());

    public virtual bool IsUnLock() => AvatarManager.Instance.IsHaveAvatar(ItemInfo.name);
    /// <summary>
    /// Compares references, so the current entry must be the same object that the catalogue gave to
    /// Init.
    /// </summary>
    public virtual bool CheckNowSelect() => Profile.GetCurrentAvatarItemInfo() == ItemInfo;

    public virtual void SetIsSelect(bool isSelected)
    {
        Node.Switch("Choice", isSelected && !IsLocked);
        // What is chosen already takes no taps.
        Node.Get<Button>()?.Enabled = !isSelected || IsLocked;
        // A locked entry shows one of the two: the lock before its limitTime, the buy button from
        // then on.
        Node.Switch("Lock", IsLocked && !ItemInfo.IsCanUnLock());
        Node.Switch("BtnUnLock", IsLocked && ItemInfo.IsCanUnLock());
    }

    protected virtual void ShowOn(AvatarItemUI head) => head.SetAvatarIcon(ItemInfo);

    protected virtual void OnUnLock() =>
        DialogManager.OpenAtOnce<UnLockAvatarDialog>(null, dialog => dialog.InitAvatar(ItemInfo));

    protected virtual void OnClick()
    {
        if (!IsLocked) mSelectCallBack?.Invoke();
        else if (GetLockText() != "") Node.ToggleTip("TipsPanel");
        else if (ItemInfo.IsCanUnLock()) OnUnLock();
    }
}
