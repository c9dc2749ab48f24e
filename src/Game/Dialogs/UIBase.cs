namespace Game.Dialogs;

/// <summary>Something on a screen that holds the data it shows.</summary>
public abstract class UIBase : AddDelayActionMono
{
    protected object? m_Data;

    public Node Transfm => Node;

    public virtual void Init() { }
    public virtual void SetData(object? data) => m_Data = data;
    public virtual void Refresh() { }
}
