using Events.Contests;

namespace Events.Tournaments;

/// <summary>A tournament's prize, with the medal of its place.</summary>
public sealed class TouramentWinDialog : EventRewardDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (DictionaryUtil.GetIntByKey(qmAction?.para, "Rank") is >= 1 and <= 3 and var rank)
            Node.Picture("ContentPanel/Hero", $"medal{rank}");
    }

    protected override void OnCollected() => SlotEventPoint.OnTouramentWinClose();
}
