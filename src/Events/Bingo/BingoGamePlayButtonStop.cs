using Engine.Animation;

namespace Events.Bingo;

/// <summary>The face of the play button while it repeats.</summary>
public sealed class BingoGamePlayButtonStop : Component
{
    public Animator? mAnimator;

    protected override void Created() => Get<Button>()?.Clicked.Add(() => mAnimator?.Trigger("normal"));
}
