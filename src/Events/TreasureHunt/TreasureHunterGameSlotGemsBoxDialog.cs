namespace Events.TreasureHunt;

/// <summary>Another box is counting down, so this one opens only for gems.</summary>
public sealed class TreasureHunterGameSlotGemsBoxDialog : TreasureHunterGameGemsBoxDialog
{
    public void InitDialog(int mSlotIndex, Action<Dict> callBack) =>
        Offer(Hunt.GetTreasureBoxCollectedBySotIndex(mSlotIndex)?.mTreasureBoxType,
            new() { ["slotIndex"] = mSlotIndex }, callBack);
}
