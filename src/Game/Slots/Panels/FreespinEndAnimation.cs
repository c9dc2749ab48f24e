namespace Game.Slots.Panels;

/// <inheritdoc cref="FreespinStartAnimation"/>
public class FreespinEndAnimation : FreespinStartAnimation;
