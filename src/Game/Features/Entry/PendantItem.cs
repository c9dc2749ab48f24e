namespace Game.Features.Entry;

/// <summary>The top of an entry button or side panel, as the <see cref="PendantManager"/> has made it.</summary>
public class PendantItem : PlayAnimationMono
{
    /// <summary>The key of its entry.</summary>
    public string PendantSlotType { get; set; } = "";

    /// <summary>The activity or buff that it stands for, if any.</summary>
    public string ActivityKey { get; set; } = "";

    public virtual void SetMyParent(Node? parent) => MonoFun.SetParent(Node, parent);

    /// <summary>Goes for good; its slot closes the gap.</summary>
    public void DestroyPendant()
    {
        PendantManager.Instance.RemoveReplacePendantItemDict(PendantSlotType);
        Stage.Current.Bus.Send(PendantManager.RefreshMyParentPendantMsg, PendantSlotType);
        Node.Destroy();
    }
}
