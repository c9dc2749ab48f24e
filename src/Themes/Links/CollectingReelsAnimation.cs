using Engine.Animation;

namespace Themes.Links;

/// <summary>The reels of a machine whose symbols fly somewhere before the win is shown.</summary>
public abstract class CollectingReelsAnimation : LockIndepRepinReelAnimation
{
    /// <summary>What has been gathered, on a panel that plays "in", "hit" and "out".</summary>
    public IncreaseText? gatheredText;

    protected static AudioEntity Sounds => AudioEntity.Instance;
    protected LockIndepRepinController Machine => (LockIndepRepinController)machineController;
    protected PrizeFlights Flights => Get<PrizeFlights>()!;
    protected ActionSequence Steps => postRunAnimationAction;

    protected long Coins(double credits) => (long)Math.Round(credits * machineController.machineData.GetBaseWeight());

    protected float Credits(BaseSymbolElement cell) =>
        Machine.Info(cell.symbolValue)?.getFloatValue(ItemManager.TB, 0) ?? 0;

    protected void OpenGathered()
    {
        gatheredText?.SetTo(0, 0);
        PlayGathered("in");
    }

    protected void Gather(long coins)
    {
        gatheredText?.Add(coins, 0);
        PlayGathered("hit");
    }

    protected void PlayGathered(string trigger) => gatheredText?.Node.Parent!.Get<Animator>()?.Trigger(trigger);
}
