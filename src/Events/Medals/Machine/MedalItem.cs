/*
 * Draws one medal of the open machine and keeps the cabinet's choice in step. A tap sends the
 * index to all items, and each compares it with its own, so the former choice clears itself. The
 * chosen item fills the shared task panel.
 */
namespace Events.Medals.Machine;

/// <summary>One of the machine's medals in the cabinet. The chosen one has its task in the panel below.</summary>
public sealed class MedalItem : Component
{
    static readonly Colour color = new(0xA2A3F6);

    public int medalIndex;
    public MedalTaskPanel MedalTaskPanel = null!;

    public bool IsChoice { get; private set; }

    /// <summary>"doing", "done" or "lock".</summary>
    public string status { get; private set; } = "lock";

    protected override void Created()
    {
        Listen<int>(MedalManager.ChoiceMedalMsg, index => Choose(index == medalIndex));
        Node.OnTap("", () =>
        {
            if (!IsChoice) Stage.Bus.Send(MedalManager.ChoiceMedalMsg, medalIndex);
        });
        OnInit();
    }

    void OnInit()
    {
        var medals = MedalManager.Instance;
        var task = medals.GetMachineMedalTaskByName(MedalManager.Machine);
        var open = task?.GetMachineMedalSubTask(medalIndex);
        // An open subtask wins over completion, and a machine without a task leaves the medal
        // locked.
        status = open != null ? "doing" : task?.CheckTaskComplete(medalIndex) == true ? "done" : "lock";
        Node.Write("Name", medals.GetMedalNameByIndex(medalIndex));
        Node.Get<MedalIcon>("MedalPanel")!.Show(medals.GetMedalLevelByIndex(medalIndex),
            medals.GetMedalIconByIndex(medalIndex));
        if (status == "lock") Node.Find("MedalPanel")!.AddPose().Tint = new(0.36f, 0.32f, 0.5f, 1);
        if (open != null) Node.Write("DoingPanel/Text", Utilities.GoalPercent(open.GetMedalProgress()));
        MedalTaskPanel.ShowStatus(Node, status);
        // Once the whole task is complete the last medal is chosen: with five medals, index 4.
        Choose(task != null
            && (task.CheckTaskChoiceStatus(medalIndex) || task.TaskComplete() && medalIndex == medals.MedalCount - 1));
    }

    void Choose(bool chosen)
    {
        IsChoice = chosen;
        Node.Switch("Choice", chosen);
        MonoFun.FindTextAndSetColor(Node, "Name", chosen ? Colour.White : color);
        // Only the chosen item writes here; the others would overwrite its task in the shared
        // panel.
        if (chosen) MedalTaskPanel.RefreshUI(medalIndex, status);
    }
}
