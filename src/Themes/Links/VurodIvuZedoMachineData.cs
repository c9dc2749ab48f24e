/*
 * Decides the prizes of the held cells and keeps the cells that stay wild in free spins.
 * CheckHitFreespin collects those cells in ntlv, and KeepLastValue and ChangeResult hand out
 * copies of them for the free spins. When the respins are over, AddNewLock lets Spin run an inner
 * machine for a held cell and stores the outcome in the award, from which AddReward pays it.
 */
using System.Runtime.CompilerServices;
using static Game.Slots.Data.LinkPostGameAward;

namespace Themes.Links;

/// <summary>
/// Pocket Arcade: every held cell is a little machine, and its one spin decides the cell's prize. The symbols that win
/// free spins stay through them as wilds.
/// </summary>
public sealed class VurodIvuZedoMachineData(MachineConfig machineConfig, string dataName)
    : LinkMachineData(machineConfig, dataName)
{
    const int Scatter = 0, StickyWild = 13, Consolation = 100;

    /// <summary>
    /// By the symbol's "BonusMachine" name; a machine is created at its first use and then reused
    /// for other cells.
    /// </summary>
    readonly Dictionary<string, MachineData> _minis = [];

    /// <summary>The cells that stay during free spins: reel, row, symbol.</summary>
    public Dictionary<string, Dictionary<string, int>> ntlv { get; } = [];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VurodIvuZedoMachineData>(DataSwitch.ClassPrefix);

    public override void KeepLastValue()
    {
        base.KeepLastValue();
        // When neither branch applies, in a free run outside a current free spin, the base's
        // values stand.
        if (machineGameState.currentIsFreespin) currrentValues = Sticking();
        else if (!machineGameState.isFreerun) currrentValues = [];
    }

    public override void ChangeResult()
    {
        if (machineGameState.currentIsFreespin) awardProcess.ntlv = Sticking();
        base.ChangeResult();
    }

    public override void CheckHitFreespin()
    {
        base.CheckHitFreespin();
        // A normal spin starts a new set, while a hit during free spins adds to the old one. A
        // scatter on reel 2, row 1 is stored as Key(2), Key(1), 13.
        if (!machineGameState.currentIsFreespin) ntlv.Clear();
        if (!hitFreespin) return;
        foreach (var (reel, rows) in GetPositionByValue(Scatter, true))
            foreach (var row in rows)
            {
                ntlv.TryAdd(Key(reel), []);
                ntlv[Key(reel)][Key(row)] = StickyWild;
            }
    }

    /// <summary>
    /// Below 1 there is no jackpot number, so the cash value is paid as a line of its own.
    /// </summary>
    public override void AddReward(ItemGroup itemGroup, string name, int reelIndex, int sindex)
    {
        if (itemGroup.i < 1) awardResult.AddAwardPayLine(itemGroup.v, name, reelIndex, sindex);
        else base.AddReward(itemGroup, name, reelIndex, sindex);
    }

    /// <summary>The little machines spin when the respins are over.</summary>
    public override void AddNewLock(LinkPostGameAward award, string key, ItemManager.ItemInfo itemInfo)
    {
        base.AddNewLock(award, key, itemInfo);
        if (itemInfo.isLock && awardProcess.RespinsEnd) award.its[key] = Spin(itemInfo);
    }

    /// <summary>
    /// Without three wilds the cell is worth the sum of its lines: 50 and 20 give 70. With no line
    /// it gets lwb, less 100 if there is more than one award, so 350 becomes 250. Three wilds led
    /// by symbol 0, 1 or 2 give jackpot 1, 2 or 3 and leave v at 0.
    /// </summary>
    ItemGroup Spin(ItemManager.ItemInfo symbol)
    {
        var name = symbol.getStringValue("BonusMachine", "");
        if (!_minis.TryGetValue(name, out var mini)) mini = _minis[name] = CreateInnerMachine(name).machineData;
        mini.CreateData222();
        var awards = mini.awardResult.awardPayLineInfo;
        var lines = awards.FindAll(line => line.LineIndex >= 0);
        // rs carries two JSON texts in a fixed order, the symbols and then the winning line
        // indexes; ZezovUriVozFeatrueGame reads them by position.
        var cell = new ItemGroup
        {
            i = symbol.getIntValue(JackpotType, 0),
            rs = [Json.Write(mini.awardProcess.getCurrentDisplaySymbols()),
                Json.Write(lines.ConvertAll(line => line.LineIndex))],
        };
        // Three wilds: the number of the first names the jackpot.
        if (lines.FindLast(line => line is { allIsWild: true, awardSymbolValue: [>= 0 and <= 2, _, _] }) is { } wilds)
            cell.i = wilds.awardSymbolValue[0] + 1;
        else
            cell.v = lines.Count > 0 ? lines.Sum(line => line.v)
                : mini.awardProcess.lwb - (awards.Count > 1 ? Consolation : 0);
        return cell;
    }

    /// <summary>
    /// The rows are copied too, so later changes to ntlv do not reach a set already handed out.
    /// </summary>
    Dictionary<string, Dictionary<string, int>> Sticking() =>
        ntlv.ToDictionary(reel => reel.Key, reel => new Dictionary<string, int>(reel.Value));
}
