/*
 * Plays the collection and the glow of tense reels, with its own marks on the grid and the base
 * class's effects elsewhere. PlayPostRunBeforeAnimation queues two steps: the piggies move, then
 * coins fly from them, and each flight's callback has SetGoldSymbol change the coin that it was
 * sent to.
 */
namespace Themes.Links;

/// <summary>Piggies throw a coin at each silver one, which turns gold.</summary>
public sealed class RezozOdazoReelsAnimation : CollectingReelsAnimation
{
    const float COIN_FLY_TIMES = 0.3f;

    /// <summary>The glow of a tense cell.</summary>
    public ReelMarks? freeSpinAnticipationObjs;

    public override void PlayAnticipationAnimation(int reelIndex)
    {
        if (Machine.IsGrid) freeSpinAnticipationObjs?.Show(reelIndex, 0, true);
        else base.PlayAnticipationAnimation(reelIndex);
    }

    public override void StopAnticipationAnimation(int reelIndex)
    {
        // The sound is stopped in both modes, before the glow goes.
        AudioManager.Instance.StopEffectAudio("FreeSpinAnticipation");
        if (Machine.IsGrid) freeSpinAnticipationObjs?.Show(reelIndex, 0, false);
        else base.StopAnticipationAnimation(reelIndex);
    }

    public RezozOdazoReelsAnimation() => landingSound = "FreespinJ01";

    /// <summary>There is no settlement: the grid shows its wins as they come.</summary>
    public override void PlayAwardSymbolAnimation()
    {
        if (Machine.IsGrid) PlayLineAnimation();
        else base.PlayAwardSymbolAnimation();
    }

    public override void PlayPostRunBeforeAnimation()
    {
        var piggies = machineController.GetElementByTag(ItemManager.IsLock);
        var coins = machineController.GetElementByTag(RezozOdazoMachineData.IsCoins);
        // In the base game a piggy without coins does nothing. On the grid it still plays, and the
        // loops below simply find no coin to fly to.
        if (piggies.Count == 0 || coins.Count == 0 && !Machine.IsGrid) return;
        Sounds.PlayEffect("FreeSpinJ00Win");
        Steps.Step(COIN_FLY_TIMES, () => piggies.ForEach(piggy => piggy.PlayAnimation(AnimationState.SmartEffect)));
        Steps.Step(2, () =>
        {
            // Two piggies and three coins make six flights, so SetGoldSymbol runs twice for a coin
            // and has to bear being repeated.
            foreach (var piggy in piggies)
                foreach (var coin in coins)
                    Flights.Fly(piggy.Node, coin.Node, "TileCoin:picture=1f344", "", () => SetGoldSymbol(coin));
        });
    }

    // A jackpot coin keeps its look.
    void SetGoldSymbol(BaseSymbolElement coin)
    {
        // On the grid silver may be held, so its cell is released before its look changes.
        if (Machine.IsGrid) Machine.Release(coin.ReelContronller.IndexOfDisplay);
        coin.StopAnimation();
        // The gold symbol must have exactly the same worth. If there is none, the coin keeps its
        // symbol and only the animation plays.
        if (Credits(coin) > 0 && Machine.machineData.itemManager.getSpecialSymbols(RezozOdazoMachineData.IsGold)
                .Find(gold => gold.getFloatValue(ItemManager.TB, 0) == Credits(coin)) is { } same)
            coin.symbolValue = same.Index;
        coin.PlayAnimation("add");
    }
}
