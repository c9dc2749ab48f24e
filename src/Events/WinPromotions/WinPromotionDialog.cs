using Game.Actions.Activities;

namespace Events.WinPromotions;

/// <summary>Explains a promotion and leads to the shop; it closes when the promotion ends.</summary>
public class WinPromotionDialog : EventNoticeDialog
{
    protected override DateTime? End => ActivityDataManager.Instance.GetActivityNodeByKey(feature)?.endTime ?? base.End;

    protected override TimeForm Form => TimeForm.Days;
}
