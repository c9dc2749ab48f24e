using Game.Slots.Kit;
using Game.Slots.Respins;

namespace Themes.Locks;

/// <summary>Frames the reels that are held, from the spin that holds them until they are free.</summary>
public class HeldReelsAnimation : RespinReelsAnimation
{
    /// <summary>By reel; they play "in" and "out".</summary>
    public ReelMarks? heldMarks;

    readonly HashSet<int> _framed = [];

    protected MachineData Data => machineController.machineData;

    public override void PlayNormalAwardAnimation()
    {
        FrameHeld();
        base.PlayNormalAwardAnimation();
    }

    protected void FrameHeld()
    {
        for (var reel = 0; reel < machineController.Reels.Count; reel++)
        {
            var held = Data.awardProcess.ntl.ContainsKey($"{reel}");
            if (!(held ? _framed.Add(reel) : _framed.Remove(reel))) continue;
            heldMarks?.Play(reel, 0, held ? "in" : "out");
            if (held) AudioEntity.Instance.PlayLockEffect();
        }
    }
}
