namespace Themes.Links;

/// <summary>Every symbol that lands to stay is heard.</summary>
public sealed class DadurOzerarReelAnimation : LockIndepRepinReelAnimation
{
    public DadurOzerarReelAnimation() => landingSound = "SmartSound1";
}
