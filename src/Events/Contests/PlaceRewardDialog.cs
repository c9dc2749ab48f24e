namespace Events.Contests;

/// <summary>A competition's prize; one of the first three places shows its medal.</summary>
public class PlaceRewardDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (DictionaryUtil.GetIntByKey(qmAction?.para, "Rank") is >= 1 and <= 3 and var rank)
            Node.Picture("ContentPanel/Hero", $"medal{rank}");
    }
}
