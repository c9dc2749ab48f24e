/*
 * Listens on the stage's bus from its creation until it is gone, and hands the start and end of
 * free spins to two virtual methods, which do nothing until a subclass overrides them.
 */
namespace Game.Slots.Runtime;

/// <summary>A background that changes its look during free spins.</summary>
public class BackgroundPanel : Component
{
    protected override void Created() => OnAwakeBackgroundPanel();
    protected override void Gone() => OnDestroyBackgroundPanel();

    /// <summary>
    /// An override must call this one, or neither event arrives.
    /// </summary>
    public virtual void OnAwakeBackgroundPanel()
    {
        Stage.Bus.Listen(SlotControllerConstants.OnEnterFreespin, OnEnterFreespin);
        Stage.Bus.Listen(SlotControllerConstants.OnQuitFreespin, OnQuitFreespin);
    }

    public virtual void OnDestroyBackgroundPanel()
    {
        Stage.Bus.Forget(SlotControllerConstants.OnEnterFreespin, OnEnterFreespin);
        Stage.Bus.Forget(SlotControllerConstants.OnQuitFreespin, OnQuitFreespin);
    }

    public virtual void OnEnterFreespin() { }
    public virtual void OnQuitFreespin() { }
}
