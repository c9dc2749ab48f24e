using Game.Slots.Runtime;

namespace Events.Missions.Growth;

/// <summary>The growth path beside the reels: the next milestone, and the way to it.</summary>
public sealed class SlotGrowthTaskBtn : BackLoadButton
{
    /// <summary>The road waits for its first quiet moment.</summary>
    bool _waits;

    static GrowthTaskManager Manager => GrowthTaskManager.Instance;

    protected override void Created()
    {
        base.Created();
        Listen("LevelUpMag", RefreshButtonUI);
        Listen(MissionMsg.Growth, RefreshButtonUI);
        Listen(MissionMsg.GrowthEnd, DestroyButton);
        Listen("OnLevelCloseMsg", OnLevelClose);
        Manager.IsOpening = false;
        OnLevelClose();
    }

    public override void RefreshButtonUI()
    {
        if (Manager.GrowthTaskIsEnd) return;
        Node.Write("Text", $"LV {Manager.NextSlotLevel}");
        Node.Write("Slider/Text", Utilities.TestPercentString1(Manager.SlotLevelProgress));
        Node.Get<SliderSmoothMgr>("Slider")!.SetValueSmooth(Manager.SlotLevelProgress);
    }

    public override void OnButtonClick() => Manager.OpenMainDialog();

    /// <summary>A milestone that finds no quiet moment here is celebrated on the way back to the lobby.</summary>
    void OnLevelClose()
    {
        _waits = true;
        this.After(2, () =>
        {
            _waits = false;
            // A turn that tells nothing would keep other news waiting.
            if (Manager.Due.Count > 0)
                BetweenSpins.Announce(Manager.OnLevelUpGrowthTask, Manager.OnLevelUpGrowthTask);
        });
    }

    protected override void Gone()
    {
        base.Gone();
        if (_waits && !Stage.Root.Destroyed) Manager.OnLevelUpGrowthTask();
    }
}
