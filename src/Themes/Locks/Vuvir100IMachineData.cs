using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Padlock Plaza: a wild holds its reel through the paid spins that follow, until two of them have won nothing. Held
/// reels are kept for each bet, since the player may leave before they are let go.
/// </summary>
public class Vuvir100IMachineData : ReelLockMachineData
{
    public Vuvir100IMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
        _held = KeepByBet<Dictionary<string, HeldReel>>("Vuvir100IHeldReels");

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Vuvir100IMachineData>(DataSwitch.ClassPrefix);

    const int Lives = 2;

    readonly KeptByBet<Dictionary<string, HeldReel>> _held;
    string _recalled = "";

    /// <summary>By held reel: the losing spins that it still outlasts.</summary>
    public readonly Dictionary<int, int> respinReelCount = [];

    /// <summary>This spin was played with held reels, and they stay or are full.</summary>
    public bool isRespin { get; private set; }

    public override IEnumerable<MachineFeature> Features => [new("held wilds", () => lockPosition.Count > 0)];

    /// <summary>
    /// Takes up the reels that are held at the player's bet. True for news: the bet isn't that of the last time.
    /// </summary>
    public bool Recall()
    {
        if (_recalled == _held.Bet) return false;
        _recalled = _held.Bet;
        var process = awardProcess;
        (process.ntl, process.nwl, process.ntlv) = ([], [], []);
        respinReelCount.Clear();
        foreach (var (key, held) in _held.Value)
        {
            var reel = Utilities.CastValueInt(key);
            resultData.RandomStrips.ForceChangeOneReelResult(reel, [.. held.symbols]);
            process.ntl[key] = [.. Enumerable.Range(0, held.symbols.Count)
                .Where(row => itemManager.HasTag(held.symbols[row], ItemManager.IS_WILD))];
            process.ntlv[key] = held.symbols.Index().ToDictionary(cell => $"{cell.Index}", cell => cell.Item);
            respinReelCount[reel] = held.lives;
        }
        machineGameState.nextHasLock = process.ntl.Count > 0;
        return true;
    }

    public override void SimulateBetChange() => Recall();

    public override void KeepLastValue()
    {
        Recall();
        base.KeepLastValue();
    }

    public override Dictionary<int, List<int>> GetLockSymbols() => GetPositionByTag(ItemManager.IS_WILD);

    public override void DealLock() { }

    public override void CheckRespin()
    {
        var process = awardProcess;
        if (AllIsLocked())
        {
            (process.ntl, process.nwl, process.fh, process.lfht) = ([], [], 2, -1);
            respinReelCount.Clear();
            isRespin = lockPosition.Count > 0;
        }
        else
        {
            foreach (var (reel, _) in respinReelCount.Where(static held => held.Value == 0).ToArray())
                respinReelCount.Remove(reel);
            var before = respinReelCount.Keys.ToArray();
            foreach (var reel in before)
                if (process.lwb == 0 && --respinReelCount[reel] == 0) process.ntl.Remove($"{reel}");
            foreach (var reel in process.nwl.Keys) respinReelCount[Utilities.CastValueInt(reel)] = Lives;
            isRespin = Array.Exists(before, reel => respinReelCount[reel] > 0);
        }
        GetNextLockVaules();
        _held.Value = process.ntl.Keys.ToDictionary(key => key, key => new HeldReel
        {
            lives = respinReelCount[Utilities.CastValueInt(key)], symbols = [.. process.ntlv[key].Values],
        });
    }

    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "WinInFeature", subType: "Respin" } && isRespin
        ? (long)machineGameState.onceSpinWinCoins : base.Measured(task);

    /// <summary>As it is stored.</summary>
    public sealed class HeldReel
    {
        public int lives;
        public List<int> symbols = [];
    }
}
