namespace Themes.Cards;

/// <summary>Presents a machine with a card, in rows of steps that end with the machine.</summary>
public abstract class CardReelsAnimation : ReelsAnimation
{
    public DaubCard card = null!;

    /// <summary>Colours the strips during free spins.</summary>
    public Node? freeStrips;

    readonly List<ActionSequence> _running = [];

    /// <summary>Each row of steps is a new one: the last step of one often begins the next.</summary>
    public void Present(Action<ActionSequence> write, Action then)
    {
        var steps = new ActionSequence();
        _running.Add(steps);
        write(steps);
        steps.Step(0, null, () =>
        {
            _running.Remove(steps);
            then();
        });
        steps.Play();
    }

    public override void OnFreespinStartDialogClose() => MonoFun.SetSceneObject_Active(freeStrips, true);

    public override void OnFreespinEndDialogClose() => MonoFun.SetSceneObject_Active(freeStrips, false);

    public static void Sound(string name) => AudioEntity.Instance.PlayEffect(name);

    protected BaseSymbolElement CellOf(ReelSymbol symbol) =>
        machineController.Reels[symbol.Reel].positionMap[symbol.Row];

    /// <summary>The counter doesn't tell of won spins before they have flown to it.</summary>
    protected void RefreshFreespinTimes(int onTheirWay = 0) =>
        Stage.Bus.Send(SlotControllerConstants.OnFreespinTimesChanged,
        State.leftFreespinTime - onTheirWay, State.totalFreespinTime - onTheirWay);

    protected override void Gone()
    {
        foreach (var steps in _running.ToArray()) steps.Kill();
    }
}
