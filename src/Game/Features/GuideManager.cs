namespace Game.Features;

/// <summary>The step of the welcome guide. It begins anew with each sign-up.</summary>
public sealed class GuideManager
{
    public const string Guide_Key = "Guide";

    public int mGuideIndex;

    GuideManager() { }

    public static GuideManager Instance => Singleton<GuideManager>.getInstance();
}
