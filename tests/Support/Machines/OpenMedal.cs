/*
 * Answers both as the medal's task lookup and as the task it returns: any machine name yields this
 * same object, so all machines share the given goals and none completes.
 */
using Game.Slots.Data;

namespace Support.Machines;

/// <summary>A medal that every machine has yet to win, by these tasks.</summary>
public sealed class OpenMedal(params OpenMedal.Goal[] goals) : IMedalTasks, IMachineMedalTask
{
    public sealed record Goal(string taskType, string subType, int count = 0, int index = 0) : IMachineMedalSubTask;

    /// <summary>
    /// Count and index stay 0 here; a goal that needs either is passed as a Goal.
    /// </summary>
    public OpenMedal(string taskType, string subType) : this(new Goal(taskType, subType)) { }

    public IEnumerable<IMachineMedalSubTask> SubTasks => goals;

    public bool TaskComplete() => false;
    public IMachineMedalTask GetMachineMedalTaskByName(string machineName) => this;
    public bool CheckOpenMachineMedal() => true;
    public bool CheckLimitLevel() => false;
    public string GetIndieGame_Key() => "medal";
}
