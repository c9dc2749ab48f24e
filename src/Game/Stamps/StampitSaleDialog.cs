using Game.Actions.Activities;
using Game.Features.Kit;

namespace Game.Stamps;

/// <summary>The notice of a stamp promotion; "feature" names its activity.</summary>
public sealed class StampitSaleDialog : EventNoticeDialog
{
    protected override DateTime? End => ActivityDataManager.Instance.GetActivityNodeByKey(feature)?.endTime;
}
