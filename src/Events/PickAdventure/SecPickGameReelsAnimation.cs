using Game.Slots.Respins;

namespace Events.PickAdventure;

/// <summary>The respins' dialog presents their wins itself.</summary>
public sealed class SecPickGameReelsAnimation : LockIndepRepinReelAnimation
{
    public override void PlayNormalAwardAnimation() { }
}
