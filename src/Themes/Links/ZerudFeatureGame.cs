/*
 * Plays the respins in which adders raise the other chips. AddRespinSteps works out the new values
 * while it queues the steps, before any of them plays, so _shown keeps the running values that the
 * texts will reach later.
 */
namespace Themes.Links;

/// <summary>The grid comes without a dialog; each adder hands its value round.</summary>
public sealed class ZerudFeatureGame : CollectorFeatureGame
{
    readonly Dictionary<string, double> _shown = [];

    public ZerudFeatureGame() => (music, collectTime) = ("Respin_Background", 0.8f);

    public override void ShowTriggerDialog(GameCallback callback) => FadeToGrid(callback);

    protected override void OnGridEntered() => _shown.Clear();

    protected override void OnGridLeft() => ((ZerudReelsAnimation)Reels).ChangeSymbolCount(0);

    public override void PlaySymbolAnimationStartAction() => Sounds.PlayEffect("Lightning");

    protected override void AddRespinSteps()
    {
        var link = Link!;
        // Goes through ns in the same order as DealData, so an adder passes on what it has
        // received: one of 3 that first gets 5 from another gives 8.
        foreach (var key in link.ns.Where(key => link.its[key].i == VivizEvivPostGameAward.Adder))
        {
            var gift = Shown(key);
            foreach (var other in InOrder(link.its[key].rs))
            {
                var value = _shown[other] = Shown(other) + gift;
                animationAction.Step(collectTime, () =>
                {
                    Sounds.PlayEffect("Lightning");
                    LockIndepRepinReelAnimation.AnimatorOf(Cell(key))?.Trigger("Emission");
                    Fly(flyBezier, bezierPath, Cell(key), Cell(other).Node, () =>
                    {
                        ChangeText(Cell(other), value);
                        LockIndepRepinReelAnimation.AnimatorOf(Cell(other))?.Trigger("Hit");
                    });
                });
            }
        }
    }

    /// <summary>
    /// A cell that has received nothing yet counts with its symbol's own value.
    /// </summary>
    double Shown(string key) =>
        _shown.GetValueOrDefault(key, Machine.Info(Cell(key).symbolValue)!.getFloatValue(ItemManager.TB, 0));
}
