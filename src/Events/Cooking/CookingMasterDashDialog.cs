using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>
/// The present step of the day's dash. Its button collects the reward that waits, and else leads to the bistro.
/// </summary>
public sealed class CookingMasterDashDialog : DashRewardDialog
{
    /// <summary>The palettes of the steps.</summary>
    static readonly string[] Steps = ["bistroMint", "stars2", "stars3"];

    public CookingMasterDashDialog() => (point, sound, flyingCoins) = ("ReceiveCookingMasterDashAward", "", 10);

    public override void InitUI()
    {
        base.InitUI();
        if (Kitchen.DashTask is not { } task) return;
        Node.Write("ContentPanel/DashIndex/Text", $"STEP {task.index + 1}");
        foreach (var path in new[] { "ContentPanel/DashIndex", "ContentPanel/Frame" })
            Node.Get<Image>(path)!.Palette = Steps[Math.Clamp(task.index, 0, Steps.Length - 1)];
        Node.Get<SmoothBar>("ContentPanel/Slider")!.SetValueSmooth(task.GetTaskProcess());
        Node.Switch("ContentPanel/Slider/Complete", !task.IsTaskDoing());
        Node.Switch("ContentPanel/Slider/Text", task.IsTaskDoing());
        Node.Write("ContentPanel/Slider/Text", task.GetTaskProcessText());
        MonoFun.FindImageAndSetTexture(Node, "ContentPanel/Hero", Kitchen.LoadCookingMasterDashIcon());
        Node.Write("ContentPanel/BtnAccept/Text",
            task.IsTaskDoing() ? "LET’S GO" : task.IsTaskCollect() ? "COLLECT" : "KEEP PLAYING");
        CountdownText.Start(Node, "ContentPanel/Time/Text", task.endDateTime, form: TimeForm.Days);
        // Yesterday's prize has no time left to tell.
        Node.Switch("ContentPanel/Time", task.endDateTime > ServerTime.Now);
        Node.Write("ContentPanel/Text", string.Join($" <color=#D4242E>{(long)task.targetNum}</color> ",
            Kitchen.GetTaskDescription() is [_, _, ..] words ? words : [Kitchen.GetTaskDescription()?[0] ?? "", ""]));
    }

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        var plays = Kitchen.DashTask?.IsTaskCollect() != true;
        var tried = base.Collect(paid, failed);
        // The lobby's banner opens this window too, with no bistro below it.
        if (plays && Kitchen.IsGameReady() && !DialogManager.IsOpen<CookingMasterMainDialog>())
            Kitchen.OpenIndieGameMainPanelDialog();
        return tried;
    }
}
