/*
 * Adapts BaseTask to each kind of task by overriding its description, progress text and icon,
 * while the numbers come from the record handed to the base constructor. Most kinds change only
 * what is displayed. BiggerTask also changes what is counted, taking its goal and progress from
 * the "y" pair of values, and WinInTimeTask remembers the previous spin count so that a restarted
 * window can be noticed. MissionPointTask instead works out a reward picture once, on
 * construction.
 */
using System.Globalization;
using Game.Actions.Awards;
using static Game.Tasks.ETaskIconStatus;

namespace Game.Tasks;

// The kinds of tasks differ in a line or two each, so they stand side by side.

public sealed class BetTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override string GetTaskDescription() => Describe(Short(targetNum));
    public override string GetTaskProcessText() => Percent();
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_bet;
}

public sealed class BigWinTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    /// <summary>
    /// Unlike WinTask, this kind leaves GetTaskProcessText alone, so its progress reads as the base
    /// class writes it, not as a percentage.
    /// </summary>
    public override string GetTaskDescription() => Describe(Short(targetNum));
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_win;
}

public sealed class MegaWinTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override string GetTaskDescription() => Describe(Short(targetNum));
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_win;
}

public sealed class WinTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override string GetTaskDescription() => Describe(Short(targetNum));
    public override string GetTaskProcessText() => Percent();
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_win;
}

public sealed class WinTimeTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_win;
}

public sealed class WinInFeatureTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    /// <summary>
    /// The amount is passed first and fName second; the wording has to take them in that order.
    /// </summary>
    public override string GetTaskDescription() => Describe(Short(targetNum), fName);
    public override string GetTaskProcessText() => Percent();
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_feature;
}

public sealed class SpinTimeTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_spin;
}

public sealed class LevelUpTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_feature;
}

public sealed class UpToLevelTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_feature;
}

/// <summary>
/// Overrides nothing, so its texts and icon are those of BaseTask; the separate type only tells the
/// kind apart.
/// </summary>
public sealed class CollectBrixaCardTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID);

public sealed class CollectSymbolTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override string GetTaskDescription() => Describe(Plain(targetNum), fName);
}

public sealed class PlayBonusTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override string GetTaskDescription() => Describe(Plain(targetNum), fName);
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_feature;
}

public sealed class PlayFeatureTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override string GetTaskDescription() => Describe(Plain(targetNum), fName);
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_feature;
}

public sealed class PlayFreeSpinTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override string GetTaskDescription() => Describe(Plain(targetNum), fName);
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_feature;
}

public sealed class PlayRespinTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    public override string GetTaskDescription() => Describe(Plain(targetNum), fName);
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_feature;
}

/// <summary>Something of at least the size "targetx" has to happen "targety" times.</summary>
public abstract class BiggerTask(Dict taskDict, string? taskID) : BaseTask(taskDict, taskID)
{
    /// <summary>
    /// With targetx 5000 and targety 3, the size 5000 is passed first and the 3 times second, since
    /// targetNum holds targety by then.
    /// </summary>
    public override string GetTaskDescription() => Describe(Short(targetx), Plain(targetNum));

    protected override void SetSpecialValue(Dict taskDict)
    {
        // The goal is the number of times, not the size: with targety 3 and currenty 2 the task
        // stands at 2 of 3.
        targetNum = targety;
        SetCount(currenty);
    }

    public override void RefershSpecialValue(Dict taskDict)
    {
        // The base version of this method is not called, so the status is refreshed here. The
        // count then comes from the record's "currenty", which is stored as well to keep field and
        // count equal.
        RefreshTaskStatus(taskDict);
        SetCount(currenty = Counter(taskDict, "currenty"));
    }
}

public sealed class BiggerBetTask(Dict taskDict, string? taskID) : BiggerTask(taskDict, taskID)
{
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_bet;
}

public sealed class BiggerWinTask(Dict taskDict, string? taskID) : BiggerTask(taskDict, taskID)
{
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_win;
}

/// <summary>Win so much within "targety" spins.</summary>
public sealed class WinInTimeTask : BaseTask
{
    /// <summary>Spins of the window before the last refresh.</summary>
    public long lastCurrentY;

    /// <summary>
    /// Runs after the base constructor, so both spin counts start equal and IsReset is false until
    /// a refresh brings a lower one.
    /// </summary>
    public WinInTimeTask(Dict taskDict, string? taskID) : base(taskDict, taskID) => lastCurrentY = currenty;

    public override string GetTaskDescription() => Describe(Short(targetNum), Plain(targety));
    public override string GetTaskProcessText() => Percent();
    public override ETaskIconStatus GetETaskIconStatus() => TaskIcon_win;
    /// <summary>
    /// Spins left in the window: with targety 10 and currenty 4 it gives "6".
    /// </summary>
    public override string GetMissionText() => (targety - currenty).ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// The spin count only falls when a window starts again. Going from 7 to 2 gives true; the next
    /// refresh, from 2 to 3, gives false, so ask after each refresh.
    /// </summary>
    public override bool IsReset() => currenty < lastCurrentY;

    public override void RefershSpecialValue(Dict taskDict)
    {
        base.RefershSpecialValue(taskDict);
        (lastCurrentY, currenty) = (currenty, Counter(taskDict, "currenty"));
    }
}

/// <summary>One step of the track of mission points.</summary>
public sealed class MissionPointTask : BaseTask
{
    public const string pngUrl_Root = "Textures/Others/{0}";

    public MissionPointTask(Dict taskDict, string? taskID) : base(taskDict, taskID)
    {
        // Without rewards RewardPngUrl stays null. Otherwise the picture's name replaces the
        // "{0}", so a name "coins" gives "Textures/Others/coins".
        if (rewardObjList != null)
            RewardPngUrl = pngUrl_Root.Replace("{0}", AwardNodeManager.RewardObjectListToPngName(rewardObjList));
    }

    public string? RewardPngUrl { get; }

    /// <summary>The points at which it pays.</summary>
    public long GetTargetPointNum() => targety;
}
