/*
 * Gives the respins their sounds and panels, and replays what the level-up candies did.
 * ChangGameBg swaps the jars for the counter when the grid is entered and back when it is left.
 * The raised values were already settled by RoduzUduvPostGameAward.DealData; AddRespinSteps only
 * reads them from StackAward and changes nothing in the award.
 */
using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>
/// The counter takes the place of the jars, and level-up candies send their sugar to their neighbours.
/// </summary>
public sealed class RoduzUduvFeatureGame : LockIndepRepinFeatureGame
{
    public Node? respinPanel;

    /// <summary>Light up around a level-up candy.</summary>
    public ReelMarks? bgPanel;

    public RoduzUduvFeatureGame() => (music, relayOutDelay, jackpotDialogs) = (featureGameBG_Key, 0.3f, true);

    public override void Init(MachineController machineController, GameCallback? onGameOver, GameCallback? animationEnd)
    {
        base.Init(machineController, onGameOver, animationEnd);
        // Starts from the view with the jars, whatever the panels showed before.
        ChangGameBg(false);
    }

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect(respinIn_Key);

    protected override void OnGridEntered() => ChangGameBg(true);

    protected override void OnCounterShown() => Sounds.PlayEffect(respinLeft_Key);

    public override void OnSpinStartStartAction() => Sounds.PlayEffect(linkReelSpin_Key);

    protected override void OnGridLeft() => ChangGameBg(false);

    protected override void AddRespinSteps()
    {
        foreach (var (key, raised) in ((RoduzUduvPostGameAward)Link!).StackAward)
        {
            var candy = Machine.FixedCell(Number(key));
            // Each raised neighbour has a step of its own. The value is the cell's new total and
            // not the increase: a cell of 5 raised by 2 comes as 7, so ChangeText replaces the
            // text and adds nothing.
            foreach (var (other, value) in raised)
                animationAction.Step(0.5f, () =>
                {
                    var cell = Machine.FixedCell(Number(other));
                    bgPanel?.Show(Number(other), 0, true);
                    LockIndepRepinReelAnimation.AnimatorOf(candy)?.Trigger("Emission");
                    Get<PrizeFlights>()!.Fly(candy.Node, cell.Node, "1f36d@vivid", "", () =>
                    {
                        Sounds.PlayEffect("respinWin5");
                        ChangeText(cell, value);
                        LockIndepRepinReelAnimation.AnimatorOf(cell)?.Trigger("Hit");
                    });
                });
            // The light goes out once per candy, after all its neighbours, so the next candy
            // starts with no marks left.
            animationAction.Step(1, null, () => bgPanel?.HideAll());
        }
    }

    void ChangGameBg(bool isRespin)
    {
        (Reels as RoduzUduvReelsAnimation)?.RefreshRespinBgPanel(!isRespin);
        // Only the alpha changes, so the panel's node stays active while it can't be seen.
        respinPanel?.GetOrAdd<Group>().Alpha = isRespin ? 1 : 0;
    }
}
