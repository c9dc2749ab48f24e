/*
 * Registers repeat win's buff type, its dialog openers and one condition at module load.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Events.RepeatWin;

/// <summary>Repeat win's rows in the game's tables.</summary>
static class Registration
{
    public static PlainEvent RepeatWin => new("RepeatWin");

    [ModuleInitializer]
    internal static void Register()
    {
        // RepeatWinBuffItem.Current casts with "as", so a buff built as any other type would read
        // as no run.
        TypeUtil.Register("BuffData.RepeatWinBuffItem", static _ => new RepeatWinBuffItem());
        RepeatWin.AddOpener("OpenRepeatWinActivityDialog", "RepeatWinActivityDialog", "Activity");
        RepeatWin.AddOpener("OpenRepeatWinRewardDialog", "RepeatWinRewardDialog", "Reward");
        RepeatWin.AddOpener("OpenRepeatWinTimesUpDialog", "RepeatWinTimesUpDialog", "TimesUp");
        // Holds when the buff has outlasted the promotion.
        ConditionTable.Test("RepeatWinCondition", static () => RepeatWin.Buff != null && !RepeatWin.IsOn);
    }
}
