/*
 * Presents a jackpot win in one of two ways. A small jackpot lights its step and ends by timer,
 * without a dialog. Any other result goes to the base, and OnJackpotDialog fills in the coins and
 * free spins.
 */
namespace Themes.Locks;

/// <summary>A jackpot for each number of coins from ten down to three. The two smallest only light up.</summary>
public sealed class DadiVazazaOnJackpotProcess : OnJackpotProcess
{
    public override void OnInit() { }

    public override void SetJackpotObj(int index, bool flag)
    {
        if (jackpotObj.ElementAtOrDefault(index) is not { } step) return;
        if (flag) Sounds.PlayEffect("jackpot");
        MonoFun.FindAnimatorSetTrigger(step, "", flag ? "win" : "idle");
    }

    public override void PlayAnimation()
    {
        // Only the first line decides: index 6 is four coins, 7 is three. An empty list fails the
        // pattern and takes the base's way.
        if (machineController.JackpotAwards(
            true) is not [{ jackpotIndex: >= DadiVazazaMachineData.SmallJackpot and var index }, ..])
        {
            base.PlayAnimation();
            return;
        }
        machineController.reelsAnimation.PlayAtmosphereLampAnimation("normal");
        SetJackpotObj(index, true);
        // The game goes on after one second, while the step stays lit for another.
        this.After(1, OnGameEnd);
        this.After(2, () => SetJackpotObj(index, false));
    }

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        var (coins, spins) = (DadiVazazaMachineData.CoinsOf(index), machineController.machineData.awardProcess.wfst);
        MonoFun.FindTextAndSetText(dialog.Node, "SettlementPanel/Text", $"{coins}");
        MonoFun.FindTextAndSetText(dialog.Node, "SettlementPanel/Freespins/Text", $"{spins}");
        // Index 4 means 6 coins, so children 0 to 5 show and later ones hide.
        foreach (var coin in dialog.Node.Find("SettlementPanel/JackpotSymbol")?.Children ?? [])
            coin.ActiveSelf = coin.SiblingIndex < coins;
    }
}
