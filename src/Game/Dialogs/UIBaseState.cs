namespace Game.Dialogs;

/// <summary>Follows the message "ChangeBaseState": shown or hidden with the base of the screen.</summary>
public class UIBaseState : Component
{
    protected override void Created() => Listen<bool>("ChangeBaseState", OpenBase);

    public void OpenBase(bool flag) => Node.ActiveSelf = flag;
}
