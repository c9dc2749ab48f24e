/*
 * Shows the respins in which the trigger cells change. A message with the number of held cells
 * lights the ladder, the appearance of the counter starts the change, and the settlement queues
 * one step for each award line after the last animation.
 */
namespace Themes.Links;

/// <summary>The ladder shows which jackpot the held cells have reached; the end pays that one.</summary>
public sealed class DavazUvadAdazudiRedidedFeature : LockIndepRepinFeatureGame
{
    const int Cells = 9;

    /// <summary>Lights the step that has been reached.</summary>
    public Node? stepLights;

    public DavazUvadAdazudiRedidedFeature() => (music, relayOutDelay, keepsState) = (featureGameBG_Key, 0.3f, true);

    public override bool ShowsJackpots => false;

    public override void OnGameAwake() => Listen<int, int>(LockIndepRepinController.HeldCellsMsg, (held, _) =>
    {
        // The step's index is 9 minus the held cells: with 7 held, the child at index 2 lights and
        // the others go dark.
        foreach (var (jackpot, light) in (stepLights?.Children ?? []).Index())
            light.ActiveSelf = jackpot == Cells - held;
    });

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect("quickChange");

    /// <summary>
    /// Six trigger cells need 6.4 seconds to change, so the first respin waits that long; three
    /// need 3.4, and the minimum of 4 applies.
    /// </summary>
    protected override void OnCounterShown() =>
        firstRespinDelay = MathF.Max(4, ((DavazUvadAdazudiRedidedController)Machine).Change());

    public override void OnSpinStartStartAction() => Sounds.PlayEffect(linkReelSpin_Key);

    public override void ShowRespinEndStartAction() => Sounds.StopAllMusic();

    protected override void AddSettlement()
    {
        animationAction.Step(0.5f, PlayAnimationLast);
        foreach (var line in Reels.awardLines)
            animationAction.Step(2, () =>
            {
                foreach (var cell in line.awardElement)
                    LockIndepRepinReelAnimation.AnimatorOf(Over(cell))?.Trigger("LinkBonusAndFreespin");
                Sounds.PlayEffect(line.IsJackpot() ? "JackpotTrigger" : freespin1_Key);
                // A free-spin line ends here; only a jackpot flies and sets the win text.
                if (!line.IsJackpot()) return;
                PlayAnimationFlyAction();
                winText?.SetTo(line.v, 1);
            }, () => Held?.PlayNormal1Animation());
    }
}
