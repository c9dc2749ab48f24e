using Events.Sales;

namespace Events.QuestMap;

/// <summary>On the last day every purchase brings the super prize.</summary>
public sealed class QuestGameFinalDayDialog : SaleDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (DictionaryUtil.GetListValue(qmAction?.para, "reward") is [var prize, ..])
            QuestGameManager.Instance.SetQuestSuperPrizeActivity(prize as Dict);
    }
}
