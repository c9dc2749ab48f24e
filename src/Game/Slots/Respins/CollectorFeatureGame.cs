using System.Numerics;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// Presents all that <see cref="LinkMachineData"/> has: values fly to each new collector, and cells with free spins
/// tell their number at the settlement.
/// </summary>
public class CollectorFeatureGame : LockIndepRepinFeatureGame
{
    /// <summary>The way to a collector, and what flies there.</summary>
    public BezierPath? bezierPath;

    public Node? bezierObject;

    /// <summary>
    /// Keys of cells in the order in which they fly to a collector; empty for columns from the left, each from its top.
    /// </summary>
    public List<string> strSortList = [];

    /// <summary>Seconds for each cell that is collected.</summary>
    public float collectTime = 1.2f;

    protected FlyBezier? flyBezier;

    public CollectorFeatureGame() =>
        (music, relayOutDelay, endFlyBezierTimeRange) = (featureGameBG_Key, 2.14f, new Vector2(0.6f));

    public override void Init(MachineController machineController, GameCallback? onGameOver, GameCallback? animationEnd)
    {
        base.Init(machineController, onGameOver, animationEnd);
        if (bezierObject != null) flyBezier = new(bezierObject) { timeRange = new(0.5f), endHideDelay = 1 };
    }

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect(respinIn_Key);
    protected override void OnGridEntered() => machineController.AddEmptySymbolInRespin();
    protected override void OnCounterShown() => Sounds.PlayEffect(respinLeft_Key);
    public override void OnSpinStartStartAction() => Sounds.PlayEffect(linkReelSpin_Key);
    public override void OnAnimationEndStartAction() =>
        (machineController.onJackpotProcess as OnJackpotProcess)?.SetJackpotText();
    public override void ShowRespinEndStartAction() => Sounds.StopAllMusic();

    protected override void AddRespinSteps()
    {
        if (Link is not { } link) return;
        foreach (var key in link.ns)
            if (link.its[key].i == LinkPostGameAward.Collector) AddCollector(link, key);
    }

    protected virtual void AddCollector(LinkPostGameAward link, string key)
    {
        var collector = Cell(key);
        var sum = Own(key);
        foreach (var other in InOrder(link.its[key].rs))
        {
            // A collector that has its turn later was worth only itself.
            var waits = link.its[other].i == LinkPostGameAward.Collector
                && link.ns.IndexOf(other) > link.ns.IndexOf(key);
            var reached = sum += waits ? Own(other) : link.its[other].v;
            animationAction.Step(collectTime, () =>
            {
                Sounds.PlayEffect(j01_j02_Key);
                LockIndepRepinReelAnimation.AnimatorOf(Cell(other))?.Trigger("Emission");
                Fly(flyBezier, bezierPath, Cell(other), collector.Node, () =>
                {
                    ChangeText(collector, reached);
                    LockIndepRepinReelAnimation.AnimatorOf(collector)?.Trigger("Hit");
                });
            });
        }
    }

    protected override void AddOtherPrizes()
    {
        foreach (var line in Reels.awardLines.Where(line => line.IsFreespinAward()))
            animationAction.Step(machineController.gameConfigs.TileAnimationDuration + 1, () =>
            {
                Sounds.PlayEffect(freespin1_Key);
                this.After(2.1, () => Sounds.PlayEffect(freespin2_Key));
                var cell = Over(line.awardElement[0]);
                cell.Node.GetOrAdd<Engine.Graphics.Group>().Colour = Engine.Graphics.Colour.White;
                cell.ReelContronller.Node.SiblingIndex = int.MaxValue;
                LockIndepRepinReelAnimation.SetText(cell, $"+{line.v}");
                LockIndepRepinReelAnimation.AnimatorOf(cell)?.Trigger("LinkBonusAndFreespin");
            });
    }

    /// <summary>The held cell of a key.</summary>
    protected BaseSymbolElement Cell(string key) => Machine.FixedCell(LinkPostGameAward.Number(key));

    protected IEnumerable<string> InOrder(List<string> keys) => strSortList.Count > 0
        ? strSortList.Where(keys.Contains)
        : keys.OrderBy(key => Cell(key).ReelContronller.xIndex).ThenByDescending(LinkPostGameAward.Number);

    double Own(string key) =>
        machineController.machineData.itemManager.getSymbolInfo(Cell(key).symbolValue)?.getFloatValue(ItemManager.TB, 0)
            ?? 0;
}
