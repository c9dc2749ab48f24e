using Game.Slots.Runtime;

namespace Events.Missions.Growth;

/// <summary>The growth path beside the reels: the next milestone, and the way to it.</summary>
public sealed class SlotGrowthTaskBtn : BackLoadButton
{
    static GrowthTaskManager Manager => GrowthTaskManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen("LevelUpMag", RefreshButtonUI);
        Listen(MissionMsg.Growth, RefreshButtonUI);
        Listen(MissionMsg.GrowthEnd, DestroyButton);
        Listen("OnLevelCloseMsg", OnLevelClose);
        Manager.IsOpening = false;
        // The game may have been closed before the last way home.
        if (Manager.Due.Count > 0) BetweenSpins.Tell(Manager.OnLevelUpGrowthTask);
    }

    public override void RefreshButtonUI()
    {
        if (Manager.GrowthTaskIsEnd) return;
        Node.Write("Text", $"LV {Manager.NextSlotLevel}");
        Node.Write("Slider/Text", Utilities.TestPercentString1(Manager.SlotLevelProgress));
        Node.Get<SliderSmoothMgr>("Slider")!.SetValueSmooth(Manager.SlotLevelProgress);
    }

    public override void OnButtonClick() => Manager.OpenMainDialog();

    static void OnLevelClose()
    {
        if (Manager.Due.Count > 0) BetweenSpins.Announce(Manager.OnLevelUpGrowthTask);
    }
}
