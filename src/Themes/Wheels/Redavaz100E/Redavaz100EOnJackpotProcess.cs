namespace Themes.Wheels.Redavaz100E;

/// <summary>The first jackpot is the pinball's: its plate shows what that target pays, not a pool.</summary>
public class Redavaz100EOnJackpotProcess : OnNewJackpotProcess
{
    public override void SetJackpotText(int jackpotIndex, long target, float rollingupDuration) =>
        base.SetJackpotText(jackpotIndex, jackpotIndex == 0 ? Pinball() : target, rollingupDuration);

    public override void OnSpinStart()
    {
        base.OnSpinStart();
        SetJackpotText(0, 0, 0);
    }

    long Pinball()
    {
        var data = machineController.machineData;
        var targets = data.machineConfig.GetSymbolMap("BonusSymbolMap")?.getSpecialSymbols(ItemManager.IS_JACKPOT);
        return targets is [var jackpot, ..] ? data.BonusCoins(jackpot.getFloatValue(ItemManager.TB, 0)) : 0;
    }
}
