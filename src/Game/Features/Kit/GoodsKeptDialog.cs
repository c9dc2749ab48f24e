using Game.Actions;

namespace Game.Features.Kit;

/// <summary>What was bought for an event and waits for its next round. The server tells it until it was seen.</summary>
public sealed class GoodsKeptDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (qmAction != null) new EventSeenRequest(qmAction.eventID).Send();
    }
}
