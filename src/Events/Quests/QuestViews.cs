using Events.Missions;
using Game.Lobby;

namespace Events.Quests;

/// <summary>What the screens of both quests do alike.</summary>
static class QuestViews
{
    /// <summary>Dresses the lobby card at a path as a machine's.</summary>
    public static void ShowMachine(this Node node, string path, string? machine)
    {
        if (!string.IsNullOrEmpty(machine)) node.Get<MachineCardArt>(path)?.Show(MachineArt.Of(machine));
    }

    /// <summary>A goal's kind on "Image" and its words on "Text". Without a goal the row hides.</summary>
    public static void ShowGoal(this Node row, BaseTask? goal)
    {
        row.ActiveSelf = goal != null;
        if (goal == null) return;
        MonoFun.FindImageAndSetTexture(row, "Image", MissionViews.Picture(goal));
        row.Write("Text", goal.GetTaskDescription());
    }
}
