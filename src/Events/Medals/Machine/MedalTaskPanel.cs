/*
 * Shows one medal's task in a sub-panel chosen by a status word, and leads from there into the
 * pick game. Created wires the tap and the message that keeps the pick button in step with
 * pickCount. RefreshUI takes a medal's index and status, switches the panels, and then fills in
 * the texts that MedalManager holds for the open machine.
 */
using System.Globalization;

namespace Events.Medals.Machine;

/// <summary>What the chosen medal asks for, or when it was won.</summary>
public sealed class MedalTaskPanel : Component
{
    protected override void Created()
    {
        Node.OnTap("DoingPanel/PickPanel", () => MedalManager.Instance.EnterBonusGame());
        Listen(MedalManager.OnBonusGameRefreshMsg, ShowPicks);
        ShowPicks();
    }

    /// <summary>What the medal brings is a button only while there are picks to play.</summary>
    void ShowPicks()
    {
        var any = MedalManager.Instance.pickCount > 0;
        Node.Get<Button>("DoingPanel/PickPanel")!.Enabled = any;
        Node.Switch("DoingPanel/PickPanel/Plate", any);
    }

    /// <summary>
    /// A status other than these three leaves all the panels switched off.
    /// </summary>
    internal static void ShowStatus(Node node, string status)
    {
        node.Switch("DoingPanel", status == "doing");
        node.Switch("DonePanel", status == "done");
        node.Switch("LockPanel", status == "lock");
    }

    public void RefreshUI(int medalIndex, string status)
    {
        var medals = MedalManager.Instance;
        ShowStatus(Node, status);
        // Without a task for the open machine the panels are still switched, but their texts stay
        // as they were.
        if (medals.GetMachineMedalTaskByName(MedalManager.Machine) is not { } task) return;
        // The texts follow the task's data and not the status: a listed sub-task fills the doing
        // panel, a completed one the done panel, and a medal that is neither writes nothing.
        if (task.GetMachineMedalSubTask(medalIndex) is { } open)
        {
            Node.Write("DoingPanel/TaskDesc", Described(Utilities.ThousandSeparatorNumber(open.target)));
            Node.Get<Slider>("DoingPanel/Slider")!.Part = open.GetMedalProgress();
            Node.Write("DoingPanel/TaskProgressText", Utilities.GoalPercent(open.GetMedalProgress()));
            Node.Write("DoingPanel/TaskText", open.GetMedalProgressText());
            Node.Write("DoingPanel/PickPanel/Text", medals.GetMedalTaskRewardByIndex(medalIndex));
        }
        else if (task.CheckTaskComplete(medalIndex))
        {
            Node.Write("DonePanel/TaskDesc", Described(Utilities.AbbreviateNumber(task.GetCompleteTarget(medalIndex))));
            var done = TimeUtils.ToDateTimeFromMillTimeStamp(task.GetCompleteTime(medalIndex));
            Node.Write("DonePanel/TimeText",
                SystemTime.OnTheWall(done).ToString("MMM dd yyyy", CultureInfo.InvariantCulture));
        }

        string Described(string target) => medals.GetMedalTaskDescByIndex(medalIndex).Replace("{0}", target);
    }
}
