using System.Runtime.CompilerServices;

namespace Themes.Progress.VuzurevoVavoviri;

/// <summary>
/// Tigress Tribute: each jackpot symbol adds a hundredth of the bet to a top-up, which the next jackpot pays. It lasts
/// as long as the player stays.
/// </summary>
public sealed class VuzurevoVavoviriMachineData : MachineData
{
    readonly Kept<long> _adds;

    public VuzurevoVavoviriMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
        _adds = Keep<long>();

    /// <summary>In coins.</summary>
    public long mJackpotAdds => _adds.Value;

    public override IEnumerable<MachineFeature> Features => [new("roar", IsBigWinWithWilds)];

    public bool IsBigWinWithWilds() => (machineGameState.isBigwin || machineGameState.isMegawin)
        && awardResult.awardPayLineInfo.Exists(line => line.wildNumer > 0);

    public override void ReCheckAward()
    {
        var bet = SlotServices.Current.Player.currentBetNumber;
        if (dataSwitch.jackpotRoom.GetEnable(0))
            _adds.Value += bet * GetSymbolNumberByTag(ItemManager.IS_JACKPOT) / 100;
        if (awardResult.GetJackpotWinAwardPayLine() is not { } line) return;
        ChangeAward(line, line.v + (double)_adds.Value / bet * machineSubConfig.coins);
        _adds.Value = 0;
    }

    protected override long Measured(IMachineMedalSubTask task) =>
        task.taskType == "JackpotUp" ? GetWildSymbol() : base.Measured(task);

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VuzurevoVavoviriMachineData>(DataSwitch.ClassPrefix);
}
