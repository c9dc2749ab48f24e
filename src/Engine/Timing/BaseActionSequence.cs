namespace Engine.Timing;

/// <summary>A step made of steps.</summary>
public abstract class BaseActionSequence : BaseActionNormal
{
    public List<IAction> AnimationSequence { get; private set; } = [];

    public int Count => AnimationSequence.Count;

    public override void Init()
    {
        base.Init();
        AnimationSequence = [];
    }

    public virtual void AppendAction(IAction action) => Adopt(action, Count);
    public virtual void AddHead(IAction action) => Adopt(action, 0);
    public virtual void Insert(IAction action, int index) => Adopt(action, index);

    public virtual void RemoveAction(IAction action)
    {
        if (!AnimationSequence.Remove(action)) return;
        action.ParentAction = null;
        Recompute();
    }

    /// <summary>Empties the chain, to be filled anew. A step that is under way still runs its own callbacks.</summary>
    public void RemoveAll()
    {
        foreach (var action in AnimationSequence) action.ParentAction = null;
        AnimationSequence.Clear();
        Recompute();
    }

    /// <summary>A step reports that it is over.</summary>
    public abstract void PlayNext(IAction child);

    /// <summary>Brings <see cref="IAction.PlayTime"/> in line with the steps.</summary>
    public abstract void ReComputePlaytime();

    private protected void Adopt(IAction action, int index)
    {
        AnimationSequence.Insert(Math.Clamp(index, 0, Count), action);
        action.ParentAction = this;
        Recompute();
    }

    void Recompute()
    {
        ReComputePlaytime();
        ParentAction?.ReComputePlaytime();
    }
}
