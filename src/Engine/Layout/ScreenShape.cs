namespace Engine.Layout;

/// <summary>The shapes that screens are corrected for, width by height.</summary>
public enum ScreenShape { Wide16x9, Tablet4x3, Long2436x1125, Long18x9, Wide16x10 }
