using Engine.Animation;
using Engine.Graphics;
using Engine.Layout;
using Game.Actions;
using Game.Actions.Awards;
using Game.Audio;
using Game.Features.Pieces;

namespace Game.Inbox;

/// <summary>A row of the inbox. It stands for one server event, and goes when that does.</summary>
public abstract class InboxRow : Component
{
    const float Seconds = 0.3f;

    bool _goes;

    protected QMEvent? mQmEvent { get; set; }

    protected override void Created()
    {
        Listen<string>(EventManager.RemoveServerEventMsg, OnRemoveInboxItemMsg);
        // The offer of a video holds no more once the day's last one was watched.
        Listen(EventManager.UpdateInboxMsg, () =>
        {
            if (mQmEvent is { eventID: var id } && EventManager.Instance.GetSeverEventByID(id) == null)
                OnRemoveInboxItemMsg(id);
        });
    }

    public virtual void OnRemoveInboxItemMsg(string eventId)
    {
        if (_goes || eventId != mQmEvent?.eventID) return;
        _goes = true;
        var group = Node.GetOrAdd<Group>();
        group.Touch = false;
        Tween.To(() => group.Alpha, 0, Seconds, alpha => group.Alpha = alpha, end: ItemShrink, owner: this);
    }

    /// <summary>With the gap below it, or the rows under it would jump as it goes.</summary>
    public void ItemShrink()
    {
        var gap = Node.Parent?.Get<Column>()?.Spacing ?? 0;
        MonoFun.TweenRectTransformHeight(Node, -gap, Seconds, () => Node.Destroy());
    }

    /// <summary>Runs the event's button action; its coins fly from the button.</summary>
    protected void RunAction(string button)
    {
        if (mQmEvent?.GetButtonAction() is not { } action) return;
        action.SetOwnerName("InboxItem").SetOwner(Node.Find(button)).doAction();
        AudioEntity.Instance.PlayClickEffect();
        // What waits for its turn, as the shop does, would stay hidden behind the inbox.
        if (action is EventAction or EnterMachine or OpenDialog { openMethod: not "OpenAtOnce" })
            Stage.Bus.Send(PropItemBase.PersonalDialogClose);
    }

    /// <summary>What the event's button pays, coins or gems first.</summary>
    protected List<AwardNode> Awards()
    {
        var button = mQmEvent?.GetDictByKeyFromPara("ButtonAction");
        var type = DictionaryUtil.GetDictStringByKey(button, "Type");
        var awards = AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(button, "Para",
            "Reward"));
        var count = DictionaryUtil.GetLongValue(button, 0L, "Para", "Count");
        if (count > 0 && type is ("AddCoin" or "AddGem" or "AddRewards"))
            awards.Insert(0, AwardNodeManager.CreateAwardNodeByDict(
                new Dict { ["Type"] = type == "AddGem" ? "Gems" : "Coins", ["Count"] = count })!);
        awards.RemoveAll(static award => !award.IsEarned);
        return awards;
    }
}
