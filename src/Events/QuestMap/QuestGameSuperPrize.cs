namespace Events.QuestMap;

/// <summary>A label with what the super prize adds.</summary>
public sealed class QuestGameSuperPrize : RateText
{
    protected override float GetPromotion() => QuestGameManager.Instance.GetQuestSuperPrize() - 1;
}
