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

/// <summary>Follows the message "ChangeBaseState": shown or hidden with the base of the screen.</summary>
public class UIBaseState : Component
{
    protected override void Created() => Listen<bool>("ChangeBaseState", OpenBase);

    public void OpenBase(bool flag) => Node.ActiveSelf = flag;
}
