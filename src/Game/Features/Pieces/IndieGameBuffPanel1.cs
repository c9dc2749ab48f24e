using Engine.Graphics;
using Game.Actions;
using Game.Features.Kit;

namespace Game.Features.Pieces;

/// <summary>
/// The badge of an event's booster: "Text" counts its time down, and a tap leads to where it is sold.
/// </summary>
public class IndieGameBuffPanel1 : PlayAnimatorMono
{
    /// <summary>The booster's key.</summary>
    public string buff = "";

    /// <summary>As for an <see cref="EventDoor"/>.</summary>
    public string feature = "", opens = "", part = "Buff";

    public virtual string? GetBuffKey() => buff;

    protected override void Created()
    {
        base.Created();
        Listen<BuffItem>(BuffItem.BuffOpenMsg, OnBuffOpenMsg);
        MonoFun.FindButtonAndSetOnClick(Node, "", OnIndieGameBuffPanelClick);
        BuffCountDownTime(BuffDataManager.Instance.GetBuffNodeByKey(GetBuffKey()));
        Idle();
    }

    /// <summary>At a time of its own, so that several badges don't move in step.</summary>
    protected virtual void Idle() => AddDelayAction(0.3f + 5 * Stage.Random.NextSingle(), () => PlayAnimation("idle"));

    public virtual void OnBuffOpenMsg(BuffItem item)
    {
        if (item.Type == GetBuffKey()) BuffCountDownTime(item);
    }

    public virtual void OnIndieGameBuffPanelClick() => EventDoor.Open(feature, opens, part, Node.Name);

    /// <summary>Follows the end also when the booster is extended.</summary>
    public void BuffCountDownTime(BuffItem? item)
    {
        if (item == null || Node.Get<Label>("Text") is not { } label) return;
        var countdown = label.Node.GetOrAdd<CountdownText>();
        (countdown.form, countdown.over) = (TimeForm.DaysUpper, "00:00:00");
        OnBuff_StatusA(item);
        countdown.Run(item.GetExpireDateTime, () => OnBuffEnd(item));
    }

    protected virtual void OnBuffEnd(BuffItem item)
    {
        Stage.Bus.Send(BuffItem.BuffEndMsg, item);
        OnBuff_StatusB(item);
    }

    /// <summary>The booster has begun to run.</summary>
    public virtual void OnBuff_StatusA(BuffItem item) { }

    /// <summary>It has ended.</summary>
    public virtual void OnBuff_StatusB(BuffItem item) { }
}
