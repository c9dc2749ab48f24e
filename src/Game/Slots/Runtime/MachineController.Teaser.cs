namespace Game.Slots.Runtime;

public partial class MachineController
{
    int _holds;

    /// <summary>This spin was teased: all its reels run tense.</summary>
    public bool IsTeased { get; private set; }

    /// <summary>Lets the reels run on for so long, whatever the server and the player say.</summary>
    public void HoldReels(float seconds, Action? then = null)
    {
        _holds++;
        this.After(seconds, () =>
        {
            _holds--;
            then?.Invoke();
        });
    }

    /// <summary>
    /// After the start of the reels: shows that something big is coming, holds them meanwhile, then lets them run
    /// tense.
    /// </summary>
    public void PlayTeaser(float seconds, Node? shown, Action? then = null)
    {
        IsTeased = true;
        MonoFun.SetSceneObject_Active(shown, true);
        HoldReels(seconds, () =>
        {
            Fade.Out(shown);
            then?.Invoke();
            if (!fastStop && reelRunningSequence is [var first, ..]) first.PlayAnticipationAnimation();
        });
    }
}
