namespace Themes.Cards;

/// <summary>Pays the jackpots that are next in line before a free spin starts.</summary>
public sealed class DedodOrarMachineController : CardMachineController
{
    OnPreSpinProcess onPreSpinProcess = null!;
    bool _preparing;

    public override void CreateDataCallBack()
    {
        onPreSpinProcess = Node.GetOrAdd<OnPreSpinProcess>();
        onPreSpinProcess.Init(this, DoStartRun);
        ((DedodOrarReelsAnimation)reelsAnimation).RefreshBingoUI();
    }

    public override bool StartRun()
    {
        if (State != GameState.READY || _preparing) return false;
        _preparing = true;
        // What is paid now is what the plates show, also while the dialog counts it.
        dataSwitch.jackpotRoom.OnSpin();
        machineData.DealPreSpin();
        onPreSpinProcess.PlayAnimation();
        return true;
    }

    void DoStartRun()
    {
        _preparing = false;
        base.StartRun();
    }
}
