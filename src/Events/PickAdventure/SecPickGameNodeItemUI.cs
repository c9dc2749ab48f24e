using System.Collections;

namespace Events.PickAdventure;

/// <summary>The marker of one room of the level.</summary>
public sealed class SecPickGameNodeItemUI : PlayAnimatorMono
{
    const float Beat = 0.7f;

    /// <summary>The room that the markers show as the present one; the manager is ahead of it.</summary>
    int mNowNode;

    public int myOrder;

    public bool IsPresent => myOrder == mNowNode;

    static SecPickGameManager Manager => SecPickGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen(SecPickMsg.SwitchNode, Switch);
        Listen(SecPickMsg.GiveUpMarkers, () => Run(GoOut()));
        mNowNode = Manager.mNowNode;
        PlayAnimation(Manager.GetLevelNodeAniTriggerByOrder(myOrder));
    }

    void Switch()
    {
        mNowNode = Manager.mNowNode;
        var trigger = Manager.GetLevelNodeSwitchAniTriggerByOrder(myOrder);
        this.After(mNowNode == myOrder + 1 ? 0 : 0.3, () => PlayAnimation(trigger));
    }

    /// <summary>The markers go out one by one, back to the first, which then calls for the doors.</summary>
    IEnumerator GoOut()
    {
        if (mNowNode < myOrder) yield break;
        yield return Wait.Seconds((mNowNode - myOrder) * Beat);
        PlayAnimation("off");
        if (myOrder != 1) yield break;
        yield return Wait.Seconds(Beat);
        var bus = Stage.Bus;
        bus.Send<Action?>(SecPickMsg.Curtain, () =>
        {
            bus.Send(SecPickMsg.SwitchNode);
            bus.Send(SecPickMsg.GiveUpDone);
        });
    }
}
