namespace Game.Profile.Editing;

/// <summary>Sells a frame for gems.</summary>
public sealed class UnLockAvatarFrameDialog : UnLockAvatarDialog
{
    protected override string Kind => "AvatarFrame";
}
