namespace Game.Slots.Runtime;

/// <summary>Tells the scene when a symbol's animation has come to an end. Its clips call these.</summary>
public sealed class SymbolAniEvent : Component
{
    public void OnSmartEffectEndEvent() => Stage.Bus.Send(SlotControllerConstants.SymbolSmartEffectEndMsg);
    public void OnLinkIdleEndEvent() => Stage.Bus.Send(SlotControllerConstants.SymbolLinkIdleEndMsg);
    public void OnLinkBlinkEndEvent() => Stage.Bus.Send(SlotControllerConstants.SymbolLinkBlinkEndMsg);
}
