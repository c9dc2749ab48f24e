namespace Events.TreasureHunt;

/// <summary>A place on the ledge for one box.</summary>
public sealed class TreasureHunterGameChestSlotUI : PlayAnimatorMono
{
    public int mSlotIndex;
}
