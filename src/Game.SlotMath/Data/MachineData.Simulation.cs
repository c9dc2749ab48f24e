namespace Game.Slots.Data;

// What a scene does to the rules between two draws, for play without a scene; in the order in which they are called. A
// machine whose scene does more than the common one (credits coins, takes a pick, clears a card, changes the data set)
// puts that into a method of its class, which the scene calls, and calls the same method here.
public partial class MachineData
{
    /// <summary>Beside free spins, respins, the bonus game and jackpots, which the tools see by themselves.</summary>
    public virtual IEnumerable<MachineFeature> Features => [];

    /// <summary>False where something else than a bonus game's component credits the bonus.</summary>
    public virtual bool NeedsBonusGame => hasBonus;

    /// <summary>The spin that was drawn last has won more than its own coins.</summary>
    public bool HasMore => awardProcess.wb || awardProcess.trs || awardProcess.InRespins || MoreBonuses > 0
        || machineGameState.leftFreespinTime > 0 || machineGameState.exitFreespin;

    /// <summary>Within free spins or respins, which the league doesn't count before their last.</summary>
    public bool IsMidRun => awardProcess.RespinsRun
        || machineGameState is { currentIsFreespin: true, exitFreespin: false };

    /// <summary>
    /// What is credited now counts to the sum of the free spins. In most machines it is a win of its own there too.
    /// </summary>
    public virtual bool CreditsJoinFreeSpins => false;

    /// <summary>The jackpots that the drawn bonus game pays, perhaps with -1 for none.</summary>
    public virtual IEnumerable<int> BonusJackpots => bonusGameData?.WonJackpots ?? [];

    /// <summary>The player has changed his bet between two spins.</summary>
    public virtual void SimulateBetChange() { }

    /// <summary>Before every spin.</summary>
    public virtual void SimulatePreSpin(ISimulation scene) => DealPreSpin();

    /// <summary>The spin has won the bonus game.</summary>
    public virtual void SimulateBonus(ISimulation scene) => bonusGameData?.Simulate(this, scene);

    /// <summary>After every spin's presentation.</summary>
    public virtual void SimulateSpinEnd(ISimulation scene) { }

    /// <summary>The last respin of a feature is over.</summary>
    public virtual void SimulateRespinEnd(ISimulation scene) => dataSwitch.SwitchOnRespinEnd(false);

    public virtual void SimulateFreespinStart(ISimulation scene) => dataSwitch.SwitchFreespinData();
    public virtual void SimulateRespinStart(ISimulation scene) => dataSwitch.SwitchRespin();
    public virtual void SimulateFreespinEnd(ISimulation scene) => dataSwitch.SwitchNormalData();
}
