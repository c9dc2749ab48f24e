using Game.Actions.Awards;

namespace Game.Actions.Gifts;

/// <summary>A letter with a list of awards.</summary>
public sealed class GiveRewardDialog : GiftDialog<AddRewards>
{
    [Child("ContentPanel/AwardPanel")] CommonAwardPanel panel = null!;

    List<AwardNode> _awards = [];

    protected override void Show(AddRewards gift)
    {
        Write("Text", Greeting);
        Write("Content", DictionaryUtil.GetDictStringByKey(gift.para, "Content"));
        panel.RefreshUI(_awards = AwardNodeManager.RewardObjectListToAwardNode(gift.reward));
    }

    /// <summary>All of it flies at once and from here, so the action gets no owner.</summary>
    protected override void Pay(AddRewards gift)
    {
        if (gift.count > 0 || _awards.Exists(static node => CoinAwards.Has(node.Type))) Fly(PathType.Shop);
        if (_awards.Exists(static node => node is GemsAward)) Fly(PathType.GemPosition);
        gift.SetEventGroupCallBack(static _ => EventManager.Instance.DoEvent("OnGiveRewardDialog"));
        gift.SetOwnerName(BtnAccept.Node.Name).doAction();
    }

    void Fly(PathType path) => Stage.Bus.Send(AddAmount.CollectBonus, BtnAccept.Node, path, 50);
}
