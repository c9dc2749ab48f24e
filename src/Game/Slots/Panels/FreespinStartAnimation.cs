namespace Game.Slots.Panels;

/// <summary>Passes on the moments that a dialog's own clips call.</summary>
public class FreespinStartAnimation : Component
{
    public Action? FreespinInCallBack { get; set; }
    public Action? FreespinOutCallBack { get; set; }

    public void FreespinInAnimation() => FreespinInCallBack?.Invoke();
    public void FreespinOutAnimation() => FreespinOutCallBack?.Invoke();
}
