/*
 * Builds the gift from the action's parameters, shows its amount, and on the first tap of the
 * accept button runs it and closes.
 */
using Game.Actions;
using Game.Audio;
using Game.Dialogs;

namespace Game.Social;

/// <summary>A gift of coins that its "ButtonAction" pays.</summary>
public sealed class FacebookEmailDialog : UIDialog
{
    const string Accept = "ContentPanel/BtnAccept";

    public override void InitUI()
    {
        base.InitUI();
        var entry = DictionaryUtil.GetDictionaryValue(qmAction?.para, "ButtonAction");
        // Without an entry, or with one that makes another kind of action, gift is null: the text
        // reads 0 and the tap only closes.
        var gift = entry == null ? null : QMActionManager.getInstance().CreateQMAction(entry) as AddCoin;
        gift?.eventID = qmAction!.eventID;
        Node.Write("ContentPanel/CoinsText", Utilities.ThousandSeparatorNumber(gift?.count ?? 0) + " COIN GIFT");
        Node.OnTap(Accept, () =>
        {
            AudioEntity.Instance.PlayClickEffect();
            gift?.SetOwnerName("BtnAccept").SetOwner(Node.Find(Accept)).doAction();
            Close();
        }, once: true);
    }
}
