using Game.Actions.Activities;
using Game.Features.Kit;

namespace Game.Bonuses;

/// <summary>
/// Announces the activity "feature" with its countdown; with opens="Shop" its button leads to the coins.
/// </summary>
public class PromotionDialog : EventNoticeDialog
{
    protected override DateTime? End => ActivityDataManager.Instance.GetActivityNodeByKey(feature)?.endTime ?? base.End;
}
