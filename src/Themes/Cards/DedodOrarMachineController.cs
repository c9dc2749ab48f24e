namespace Themes.Cards;

/// <summary>Pays the jackpots that are next in line before a free spin starts.</summary>
public sealed class DedodOrarMachineController : CardMachineController
{
    OnPreSpinProcess onPreSpinProcess = null!;

    public override void CreateDataCallBack()
    {
        onPreSpinProcess = Node.GetOrAdd<OnPreSpinProcess>();
        onPreSpinProcess.Init(this, () => base.StartRun());
        ((DedodOrarReelsAnimation)reelsAnimation).RefreshBingoUI();
    }

    public override bool StartRun()
    {
        if (isSpining()) return false;
        // What comes before the reels run is part of the spin: SPIN rests.
        machineGameState.spinning = true;
        // What is paid now is what the plates show, also while the dialog counts it.
        dataSwitch.jackpotRoom.OnSpin();
        machineData.DealPreSpin();
        onPreSpinProcess.PlayAnimation();
        return true;
    }
}
