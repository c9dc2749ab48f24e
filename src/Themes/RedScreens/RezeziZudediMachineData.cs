/*
 * Draws a result, turns the arrows on each reel into a move and applies the moves; when awards are
 * checked, one with a negative line index displaces those on lines.
 */
using System.Runtime.CompilerServices;

namespace Themes.RedScreens;

/// <summary>Flamingo Motel: arrows nudge their drum towards a wild; a scattered win pays instead of the line.</summary>
public class RezeziZudediMachineData(MachineConfig machineConfig, string dataName)
    : RedScreenMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RezeziZudediMachineData>(DataSwitch.ClassPrefix);

    public const string IsFeature = "IsFeature";

    public override IEnumerable<MachineFeature> Features => [new("nudge", () => awardProcess.moves.Count > 0)];

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        // The nudge feature counts these moves, so the last spin's must not linger.
        awardProcess.moves.Clear();
        CheckMove();
        this.ApplyMoves();
    }

    public void CheckMove()
    {
        var arrows = GetPositionByTag(IsFeature);
        // A first arrow in the middle moves by 1, a single one elsewhere by 2, two by 1. Off the
        // middle, the move is positive only if row + 1 alone is wild: a single arrow then gives 2,
        // but -2 with wilds on both sides.
        this.Move(reel => arrows[reel] switch
        {
            [] or { Count: > 2 } => 0,
            [DrumRules.Middle, ..] => this.IsWild(reel, DrumRules.Middle + 1) ? 1 : -1,
            [var row, ..] rows => (rows.Count == 1 ? 2 : 1) * (this.IsWild(reel, row + 1) && !this.IsWild(reel, row - 1)
                ? 1 : -1),
        });
    }

    public override void ReCheckAward()
    {
        var awards = awardResult.awardPayLineInfo;
        if (!awards.Exists(static award => award.LineIndex < 0)) return;
        foreach (var line in awards.FindAll(static award => award.LineIndex >= 0)) this.Drop(line);
    }
}
