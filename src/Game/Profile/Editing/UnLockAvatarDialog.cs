/*
 * Sells one avatar or frame. InitAvatar shows it on the player's head with its price, and Buy
 * takes the gems, sends the purchase and closes or refunds by the answer; a subclass changes only
 * Kind.
 */
using Game.Actions;
using Game.Dialogs;
using Game.Shop.Offers;

namespace Game.Profile.Editing;

/// <summary>Sells an avatar for gems. They are taken at the tap, and given back when the purchase fails.</summary>
public class UnLockAvatarDialog : UIDialog
{
    /// <summary>
    /// Blocks a second tap while an answer is awaited. It is reset after a failure only, so a
    /// bought item can't be paid for twice here.
    /// </summary>
    bool _buying;

    protected virtual string Kind => "Avatar";

    public virtual void InitAvatar(AvatarItemInfo avatarItemInfo)
    {
        Node.Get<AvatarItemUI>("ContentPanel/Icon")!.TryOn(avatarItemInfo);
        Node.Write("ContentPanel/BtnAccept/Price/Text", (long)avatarItemInfo.price);
        Node.OnTap("ContentPanel/BtnAccept", () => Buy(avatarItemInfo));
    }

    void Buy(AvatarItemInfo info)
    {
        var player = UserProfile.Instance;
        if (_buying) return;
        if (player.gems < info.price)
        {
            GemsNotEnoughDialog.Show();
            return;
        }
        _buying = true;
        var award = new Dict { ["Type"] = Kind, ["Count"] = 1L, ["ExtraData"] = new Dict { ["Name"] = info.name } };
        var ask = new Dict { ["reward"] = new List<object?> { award }, ["useGems"] = (long)info.price,
            ["type"] = Kind };
        // Keeps the way to undo the spending for the failure case below.
        var giveBack = player.SpendGems(info.price, ask);
        var answer = new WebRequestQMEvent().SetTringgerPoint("UnLock" + Kind);
        answer.SetRequestCallBackWithOnEnd((_, success) =>
        {
            if (success)
            {
                player.JustSendMessageGems();
                // The answer may arrive when the window is already gone.
                if (this.Exists()) Close();
                return;
            }
            giveBack();
            _buying = false;
        });
        AccountManager.Instance.updataAsset<SlotUpdataAsset>(AddCoinType.useGems, 0, 0, ask, true, answer);
    }
}
