namespace Themes.Classic;

/// <summary>
/// Cactus Wink: the sign winks over the first drum, then over the second, while a jackpot is still possible.
/// </summary>
public class ZuvezEdedoruReelsAnimation : ReelsAnimation
{
    public Node? blink_1, blink_2;

    bool isBlink;

    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        if (reelIndex != 2) return;
        isBlink = false;
        Fade.Out(blink_1);
        Fade.Out(blink_2);
    }

    protected override void PlaySmartSymbol(int reelIndex, BaseSymbolElement cell)
    {
        base.PlaySmartSymbol(reelIndex, cell);
        // Stopped together, the drums may land in any order.
        isBlink |= reelIndex == 0 && !machineController.fastStop;
        if (isBlink && reelIndex < 2) Fade.In(reelIndex == 0 ? blink_1 : blink_2);
    }

    // The top jackpot has its presentation alone.
    public override void PlayPostRunBeforeAnimation()
    {
        if (machineController.StoreJackpotWin() is not [> 0 and var won, ..]) return;
        if (machineController.onJackpotProcess is not OnJackpotProcess jackpots) return;
        postRunAnimationAction.Step(1, () =>
        {
            jackpots.SetJackpotObj(won, true);
            this.After(2, () => jackpots.SetJackpotObj(won, false));
        });
    }
}
