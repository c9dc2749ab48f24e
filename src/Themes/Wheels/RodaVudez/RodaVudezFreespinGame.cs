/*
 * Swaps the wheel's sign for a multiplier panel while free spins last. OnEnterGame shows the panel
 * with ×1, OnCreateDataAfter writes what RodaVudezMachineData drew for the spin, and OnQuitGame
 * swaps back.
 */
using Engine.Animation;

namespace Themes.Wheels.RodaVudez;

/// <summary>Shows each free spin's multiplier, in the place of the wheel's sign.</summary>
public class RodaVudezFreespinGame : AnnouncedFreespinGame
{
    public Node FreespinPanel = null!, sign = null!;
    public Animator? wheelWinMaskAnimator;

    public Animator? freespinAnimator => FreespinPanel.Get<Animator>("Symbol");

    public override void OnEnterGame()
    {
        base.OnEnterGame();
        Show(true);
        Write(1);
    }

    public override void OnCreateDataAfter() => Write(machineController.machineData.awardProcess.m);

    public override void OnQuitGame()
    {
        Show(false);
        base.OnQuitGame();
    }

    void Show(bool free)
    {
        // Panel and sign share one place, so one goes as the other comes.
        Fade.Switch(FreespinPanel, free);
        Fade.Switch(sign, !free);
        MonoFun.PlayAnimation(wheelWinMaskAnimator, free ? "freespin" : "out");
    }

    void Write(int multiplier)
    {
        // The picture's name carries number and colour: 3 gives "TileBall:×3:ruby", and 1 is
        // sapphire.
        FreespinPanel.Get<Image>("Symbol")!.Picture =
            $"TileBall:×{multiplier}:{(multiplier > 1 ? "ruby" : "sapphire")}";
        MonoFun.PlayAnimation(freespinAnimator, "in");
    }
}
