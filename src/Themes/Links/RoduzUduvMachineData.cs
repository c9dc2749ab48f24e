using System.Runtime.CompilerServices;
using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>
/// Gumdrop Pantry: over each reel stands a jar, one set for each bet. Candies that land go into it and keep it fresh
/// for some spins; a gummy on the reel wins it. A jar is empty, or holds its jackpot (-1 for none) and its credits.
/// </summary>
public sealed class RoduzUduvMachineData : LinkMachineData
{
    public const string RoduzUduvGameAward = "RoduzUduvGameAward", RoduzUduvReelSpinCount = "RoduzUduvReelSpinCount";
    public const int JackpotAwardType = 0, AwardType = 1;

    readonly KeptByBet<Dictionary<string, List<double>>> gameAward;
    readonly KeptByBet<Dictionary<string, int>> reelSpinCount;

    public RoduzUduvMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        gameAward = KeepByBet<Dictionary<string, List<double>>>(RoduzUduvGameAward);
        reelSpinCount = KeepByBet<Dictionary<string, int>>(RoduzUduvReelSpinCount);
        SpinCount = DictionaryUtil.GetIntValue(machineConfig.extroInfos.infos, 7, "SpinCount");
        ((RoduzUduvPostGameAward)LinkAward)
            .SetLevelUpStack(machineConfig.extroInfos.GetRandomStripInt("IntSpecialJ05Stack"));
    }

    /// <summary>The spins for which a candy keeps its jar.</summary>
    public int SpinCount { get; }

    /// <summary>The rows of this spin's candies and gummies, by reel.</summary>
    public Dictionary<int, List<int>> jackpotIndex { get; private set; } = [];
    public Dictionary<int, List<int>> gummyIndex { get; private set; } = [];

    public RoduzUduvBonusData Bonus => (RoduzUduvBonusData)bonusGameData!;

    public override bool NeedsBonusGame => false;

    public override IEnumerable<MachineFeature> Features =>
    [
        new("level-up", () => awardProcess.RespinsEnd && LinkAward.its.Values.Any(cell => cell.rs.Count > 0)),
        new("jackpot jar", () => awardProcess.wb && Bonus.WonJackpots.Any()),
    ];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RoduzUduvMachineData>(DataSwitch.ClassPrefix);

    public List<double> Jar(int reel) => gameAward.Value.GetValueOrDefault(Key(reel)) ?? [];

    public int Life(int reel) => reelSpinCount.Value.GetValueOrDefault(Key(reel));

    public override void ReCheckAward()
    {
        jackpotIndex = machineGameState.currentIsRespin ? [] : GetPositionByTag(ItemManager.IsLock);
        foreach (var (reel, rows) in jackpotIndex)
        {
            var life = reelSpinCount.Value[Key(reel)] = rows.Count > 0 ? SpinCount : Math.Max(0, Life(reel) - 1);
            var jar = gameAward.Value[Key(reel)] = life > 0 ? Jar(reel) : [];
            foreach (var row in rows) Drop(GetResultSymbolInfo(reel, row)!, jar);
        }
    }

    /// <summary>
    /// The jars stay full until <see cref="EmptyWonJars"/>: a game that is closed before loses nothing.
    /// </summary>
    public override void CheckWinBonus()
    {
        Bonus.bonusAward.Clear();
        gummyIndex = machineGameState.currentIsRespin ? [] : GetPositionByTag("IsGummy");
        foreach (var (reel, rows) in gummyIndex)
            if (rows.Count > 0 && Jar(reel).Count > 0) Bonus.bonusAward[reel] = [.. Jar(reel)];
        awardProcess.wb = Bonus.bonusAward.Count > 0;
    }

    /// <summary>To be called together with their credit.</summary>
    public void EmptyWonJars()
    {
        foreach (var reel in Bonus.bonusAward.Keys)
            (gameAward.Value[Key(reel)], reelSpinCount.Value[Key(reel)]) = ([], 0);
        gameAward.Save();
        reelSpinCount.Save();
    }

    public override void SimulateBonus(ISimulation scene)
    {
        base.SimulateBonus(scene);
        EmptyWonJars();
    }

    public override void AddReward(ItemGroup itemGroup, string name, int reelIndex, int sindex)
    {
        if (itemGroup.i >= RoduzUduvPostGameAward.LevelUp) base.AddReward(itemGroup, name, reelIndex, sindex);
    }

    // A jar keeps the dearest of its jackpots.
    static void Drop(ItemManager.ItemInfo candy, List<double> jar)
    {
        var type = candy.getIntValue(JackpotType, 0);
        if (jar.Count == 0) jar.AddRange([type, 0]);
        else if (type > 0 && (jar[JackpotAwardType] < 0 || jar[JackpotAwardType] > type)) jar[JackpotAwardType] = type;
        jar[AwardType] += candy.getFloatValue(ItemManager.TB, 0);
    }
}
