using Engine.Animation;

namespace Themes.Classic;

/// <summary>Last Tram Tango: the numbers of the line that is being drawn light up.</summary>
public class RezavuRudoduzReelsAnimation : ReelsAnimation
{
    public Animator? payLineAnimator;

    protected override void Created()
    {
        base.Created();
        drawLineStartCallback = line => payLineAnimator?.Trigger($"line{line + 1}");
        drawLineEndCallback = () => payLineAnimator?.Trigger("normal");
    }
}
