namespace Game.Features.Entry;

/// <summary>The list of pendants right of the reels. A new level may add to it.</summary>
public sealed class PendantSlotMachine : PendantSlot
{
    [Child("ScrollView/Viewport/Content")] Node parent = null!;

    protected override string SlotType => "PendantMachine";

    protected override void Created()
    {
        base.Created();
        Listen("LevelUpMag", TestCreatePendant);
    }

    protected override void Place()
    {
        Put(parent);
        MonoFun.FindSceneObjectAndSetActive(Node, "ScrollView", pendantItemList.Count > 0);
    }
}
