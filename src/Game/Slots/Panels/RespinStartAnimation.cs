namespace Game.Slots.Panels;

/// <summary>Passes on the moments that a dialog's own clips call.</summary>
public class RespinStartAnimation : Component
{
    public Action? InCallBack { get; set; }
    public Action? OutCallBack { get; set; }

    public void InAnimation() => InCallBack?.Invoke();
    public void OutAnimation() => OutCallBack?.Invoke();
}
