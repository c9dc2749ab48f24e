using System.Runtime.CompilerServices;

namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>
/// Quartet Club: four small machines under one bet: a spin pays a quarter of their wins. They are drawn with each of
/// the group's draws, so that one which is thrown away takes theirs with it.
/// </summary>
public class Vorodu4VireDizadMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    public const int Positions = 4;

    /// <summary>By position: the machine that the player has put there.</summary>
    readonly int[] _chosen = [0, 1, 2, 3];

    double _won;

    /// <summary>The position that shows the wheel; −1 for none.</summary>
    public int bonusMachine = -1;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Vorodu4VireDizadMachineData>(DataSwitch.ClassPrefix);

    /// <summary>The four positions, and last the large machine of super free spins.</summary>
    public DataSwitch[] Machines => field ??=
        [.. _chosen.Select(type => CreateInnerMachine($"Stage{type}")), CreateInnerMachine("Solo0")];

    /// <summary>The large machine plays alone.</summary>
    public bool IsSolo { get; private set; }

    /// <summary>Those of <see cref="Machines"/> that spin.</summary>
    public IEnumerable<int> Playing => IsSolo ? [Positions] : Enumerable.Range(0, Positions);

    Vorodu4VireDizadBonusAward Award => (Vorodu4VireDizadBonusAward)bonusGameData!.GetGameAward();

    public override IEnumerable<MachineFeature> Features =>
        [new("super free spins", () => IsSolo), new("wheel jackpot", () => awardProcess.wb && Award.j >= 0)];

    public int TypeAt(int position) => Small(position).GetMachineType();

    Vorodu4VireDizadSingleMachineData Small(int position) =>
        (Vorodu4VireDizadSingleMachineData)Machines[position].machineData;

    public void OnSelectMachine(int position, int type) =>
        Machines[position].SwitchData($"Stage{_chosen[position] = type}", false);

    /// <summary>The bonus's position is also the number of the machine that plays the free spins.</summary>
    public void OnFreespinStart()
    {
        IsSolo = Award.s == 1;
        foreach (var position in Playing)
            Machines[position].SwitchData($"{(IsSolo ? "Solo" : "Stage")}{Award.m}", false);
    }

    public void OnFreespinEnd()
    {
        IsSolo = false;
        foreach (var position in Playing) OnSelectMachine(position, _chosen[position]);
    }

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        var bonus = !machineGameState.currentIsFreespin && machineConfig.extroInfos.GetRandomInt("IntBonusStack") == 1;
        (bonusMachine, _won) = (bonus ? SlotServices.Current.Random.Next(Positions) : -1, 0);
        foreach (var position in Playing)
            _won += Small(position).Draw(position == bonusMachine);
    }

    public override void CreatNormal() { }

    public override void ReCheckAward()
    {
        awardResult.v = _won / Positions * machineSubConfig.coins;
        if (_won > 0) awardResult.AddAwardElementIndexOfDisplay(0, 0);
    }

    public override void CheckWinBonus()
    {
        if (bonusMachine >= 0) (awardProcess.wb, awardProcess.bt, Award.m) = (true, 1, bonusMachine);
    }

    public override void SimulateFreespinStart(ISimulation scene) => OnFreespinStart();

    public override void SimulateFreespinEnd(ISimulation scene) => OnFreespinEnd();
}
