/*
 * Shows the walls of the respin grid and how booms open them. When the counter appears, the barred
 * cells are copied from Walls.disable and their gratings fall; in each respin the pairs in
 * Walls.newBoom become flights that lift them. The data opens a cell before the flight is shown,
 * so the screen keeps a set of its own.
 */
using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>Gratings fall over three columns, and each boom flies to the one that it blows away.</summary>
public sealed class DidiruRozudFeatureGame : CollectorFeatureGame
{
    /// <summary>Each plays "in" and "hide".</summary>
    public ReelMarks? lockAnimatorList;

    /// <summary>Says what opens them, while one is left.</summary>
    public Node? advice;

    /// <summary>
    /// The cells whose gratings are still on screen; each leaves when its boom arrives, and the
    /// advice is hidden once none is left.
    /// </summary>
    readonly HashSet<int> _barred = [];

    public DidiruRozudFeatureGame() => (music, firstRespinDelay, jackpotDialogs) = ("respin_background", 2, true);

    DidiruRozudLinkGameGameAward Walls => (DidiruRozudLinkGameGameAward)Link!;

    protected override void OnGridLeft()
    {
        base.OnGridLeft();
        _barred.Clear();
        advice?.ActiveSelf = false;
    }

    protected override void OnCounterShown()
    {
        _barred.UnionWith(Walls.disable.Select(Number));
        advice?.ActiveSelf = _barred.Count > 0;
        // With cells 9 to 17 barred, 9 to 11 fall at once, 12 to 14 after 0.4 seconds and 15 to 17
        // after 0.8.
        foreach (var (turn, column) in Walls.disable.Chunk(3).Index())
            this.After(0.4 * turn, () =>
            {
                Sounds.PlayEffect("respin_lock");
                foreach (var key in column) lockAnimatorList?.Play(Number(key), 0, "in");
            });
    }

    protected override void AddRespinSteps()
    {
        // The list is flat: four keys make two steps, each with the boom's cell first and the
        // opened cell second.
        foreach (var pair in Walls.newBoom.Chunk(2))
            animationAction.Step(1.2f, () =>
            {
                var (boom, opened) = (Machine.Reels[Number(pair[0])].positionMap[0], Number(pair[1]));
                Get<PrizeFlights>()!.Fly(boom, Machine.Reels[opened].Node, () =>
                {
                    Sounds.PlayEffect("boom");
                    lockAnimatorList?.Play(opened, 0, "hide");
                    _barred.Remove(opened);
                    advice?.ActiveSelf = _barred.Count > 0;
                });
                // This does not wait for the landing. It must follow Fly, which is handed the cell
                // while it still holds the boom.
                boom.StopAnimation();
                boom.symbolValue = Machine.machineData.itemManager.getOneSpecialValue("IsEmpty");
            });
    }

    protected override void AddGrand(AwardLineElement line)
    {
        awardInfo.v += line.v;
        const string Dialog = nameof(GrandJackpotDialog);
        // The step lasts until done is called, which is left to the callback given to the dialog.
        animationAction.StepUntil(done => MachineDialogs.Open(machineController, Dialog, this, dialog =>
        {
            MachineDialogs.CloseAfter(dialog, 5);
            (dialog as JackpotWinDialog)?.Show(line.v, 2, JackpotWinDialog.Name(0));
        }, () => done()));
    }
}
