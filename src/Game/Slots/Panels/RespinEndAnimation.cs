namespace Game.Slots.Panels;

/// <inheritdoc cref="RespinStartAnimation"/>
public class RespinEndAnimation : RespinStartAnimation;
