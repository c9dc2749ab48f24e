/*
 * Switches three nodes together whenever DuvorOdevododMachineController sends its respin message:
 * on as the reels of a respin start, off once all have stopped.
 */
namespace Themes.Locks;

/// <summary>Lights the gate between the guards while it respins.</summary>
public class DuvorOdevododExtraAnimation : HeldReelsAnimation
{
    public Node? reelBlack, reelShine, reelMiddleShine;

    protected override void Created()
    {
        base.Created();
        Listen<bool>(DuvorOdevododMachineController.RESPIN_REEL_ANIMATION, RespinRunAnimation);
    }

    public void RespinRunAnimation(bool play)
    {
        foreach (var node in (Node?[])[reelBlack, reelShine, reelMiddleShine])
            Fade.Switch(node, play);
    }
}
