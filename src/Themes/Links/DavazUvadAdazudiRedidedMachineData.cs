/*
 * Carries the game between a reel window and a grid of single cells, and settles both. On entering
 * the grid it keeps a copy of the window, notes the trigger cells and draws what each will become.
 * On leaving, the new data object takes that copy from the old one, so the reels show the window
 * that began the respins. CreateCountSymbolAward pays for held cells, and ReCheckAward prunes and
 * orders the award lines.
 */
using System.Runtime.CompilerServices;
using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>
/// Chameleon Falls: the symbols that start the respins change into others. In the end the number of held cells chooses
/// the jackpot, and three that bring free spins win ten of them.
/// </summary>
public sealed class DavazUvadAdazudiRedidedMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    public const int QuickChange = 9;
    /// <summary>
    /// LowestOnReels is the last jackpot index that ReCheckAward keeps while isFreerun is false.
    /// </summary>
    const int Cells = 9, Rows = 3, FreeSpins = 10, MoreSpins = 5, LowestOnReels = 5;

    /// <summary>
    /// The window as it stood when the grid was entered; the data object that follows the grid
    /// reads it.
    /// </summary>
    List<List<int>> tirgger = [];

    /// <summary>The cells that started the respins.</summary>
    public List<string> triggerPoints { get; } = [];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DavazUvadAdazudiRedidedMachineData>(DataSwitch.ClassPrefix);

    public override void OnDataChange(MachineData old)
    {
        if (!machineSubConfig.IsGridModle())
        {
            // The old object must be of this class, or the cast throws. Display and last result
            // get separate copies, so a change to one leaves the other alone.
            awardProcess.PushDisplay(Copy(((DavazUvadAdazudiRedidedMachineData)old).tirgger));
            machineGameState.lastReuslt = Copy(awardProcess.dp[0]);
            return;
        }
        base.OnDataChange(old);
        tirgger = Copy(old.awardProcess.getCurrentDisplaySymbols() ?? []);
        triggerPoints.AddRange(awardProcess.ntl.Keys);
        if (NeedTable("IntB01ChangeRandomStack") is not { } changes) return;
        // One draw goes both to ntlv and to the strip, so the symbol that the controller's Change
        // reveals is the one in the result.
        foreach (var key in triggerPoints)
            resultData.RandomStrips.ForceChangeOneReelResult(Number(key),
                [awardProcess.ntlv[key]["0"] = changes.GetAndCreateOne()]);
    }

    public override void SimulateRespinEnd(ISimulation scene) => dataSwitch.SwitchOnRespinEnd(true);

    public override void CreateCountSymbolAward()
    {
        var held = Enumerable.Range(0, Cells).Where(cell => GetResultSymbolInfo(cell, 0)!.isLock).ToList();
        var free = held.FindAll(cell => GetResultSymbolInfo(cell, 0)!.isFreespin);
        if (free.Count >= 3) awardResult.AddFreespinAward(FreeSpins, free.Select(Place), DataSwitch.NormalMachineData);
        // Nine held cells give jackpot 0, the top of the ladder, and six give jackpot 3.
        var jackpot = Cells - held.Count;
        awardResult.AddJackpotAward(jackpot, GetJackpotAwardWithCoins(jackpot), $"Jackpot{jackpot}", held.Select(Place),
            false);
    }

    public override void ReCheckAward()
    {
        var lines = awardResult.awardPayLineInfo;
        if (lines.Count == 0) return;
        var (jackpot, free) = (awardResult.GetJackpotWinAwardPayLine(), lines.Find(line => line.IsFreespinAward()));
        if (!machineGameState.isFreerun)
        {
            // A spin that starts the respins leaves both to them.
            var starts = GetSymbolNumberByTag(ItemManager.IsLock) > 2;
            // The total already includes the jackpot, so its value must leave together with its
            // line.
            if (jackpot != null && (starts || jackpot.jackpotIndex > LowestOnReels) && lines.Remove(jackpot))
                awardResult.v -= jackpot.v;
            if (free != null && (starts || free.symbolIndexs.Count == 2)) lines.Remove(free);
        }
        else if (machineGameState.currentIsFreespin && free?.symbolIndexs.Count == 3)
        {
            // Here v is the number of spins: three symbols during free spins add 5.
            free.v = MoreSpins;
        }
        // Turns free spins then jackpot into jackpot then free spins. A jackpot that is null or
        // was removed above is not in the list, and the order stays.
        if (lines is [var first, var second, ..] && first.IsFreespinAward() && lines.Contains(jackpot!))
            (lines[0], lines[1]) = (second, first);
    }

    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "PlayFeature", subType: "Bonus" } && awardProcess.RespinsBegin ? 1 : base.Measured(task);

    /// <summary>
    /// Cells are numbered down each column of three: cell 5 is column 1, row 2.
    /// </summary>
    static SymbolIndex Place(int cell) => new(cell / Rows, cell % Rows);

    static List<List<int>> Copy(List<List<int>> window) => window.ConvertAll(reel => reel.ToList());
}
