/*
 * Applies the walls to the rules of the respins. Entering the grid bars cells 9 to 17, and booms
 * then open them one by one through the link award. While a key stays in Walls.disable, its cell
 * neither pays nor counts as locked, and the base's jackpot is not added until no wall is left.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>
/// Powder Keg Point: half of the grid begins walled up. Only open cells pay and count; each boom on one of them opens
/// another.
/// </summary>
public sealed class DidiruRozudMachineData(MachineConfig machineConfig, string dataName)
    : LinkMachineData(machineConfig, dataName)
{
    public const string IsBoom = "IsBoom";

    public DidiruRozudLinkGameGameAward Walls => (DidiruRozudLinkGameGameAward)LinkAward;

    public override IEnumerable<MachineFeature> Features => [new("boom", () => Walls.newBoom.Count > 0)];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DidiruRozudMachineData>(DataSwitch.ClassPrefix);

    public override void OnDataChange(MachineData old)
    {
        base.OnDataChange(old);
        if (machineSubConfig.IsGridModle()) Walls.Init();
    }

    public override void StepProcess()
    {
        // The pairs belong to one spin; left in place, they would be shown again and keep their
        // booms from opening another cell.
        Walls.newBoom.Clear();
        base.StepProcess();
    }

    public override void CreateLinkInfo(ItemManager.ItemInfo itemInfo, LinkPostGameAward award, int yreelIndex)
    {
        base.CreateLinkInfo(itemInfo, award, yreelIndex);
        if (!itemInfo.getBoolValue(IsBoom, false)) return;
        // A boom in cell 14 may open cell 10 with a boom in it, and the loop goes on from there.
        // DisableBlock answers -1 when the opened cell lies later or holds no boom, which ends the
        // chain.
        for (var boom = yreelIndex; boom >= 0;) boom = Walls.DisableBlock(boom, this);
    }

    public override bool AwardIsValid(LinkPostGameAward award, string key) =>
        base.AwardIsValid(award, key) && !Walls.disable.Contains(key);

    /// <summary>
    /// Both sides leave out barred cells: if the maximum is 18 and 4 are barred, 14 locked open
    /// cells are enough.
    /// </summary>
    public override bool AllIsLocked() =>
        awardProcess.ntl.Keys.Count(key => !Walls.disable.Contains(key)) >= GetMaxLockCount() - Walls.disable.Count;

    public override void AddJackpot()
    {
        if (Walls.disable.Count == 0) base.AddJackpot();
    }

    /// <summary>
    /// Jackpot 0 counts once for a WinJackpot task whose subtype is not empty, whichever subtype it
    /// names.
    /// </summary>
    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "WinJackpot", subType: not "" } && awardResult.GetJackpotWinAwardPayLine(0) != null
            ? 1
            : base.Measured(task);
}
