using Engine.Animation;

namespace Events.Contests;

/// <summary>A competition's prize, which counts up; one of the first three places shows its medal.</summary>
public class PlaceRewardDialog : EventRewardDialog
{
    const float Seconds = 3;

    public override void InitUI()
    {
        base.InitUI();
        if (DictionaryUtil.GetIntByKey(qmAction?.para, "Rank") is >= 1 and <= 3 and var rank)
            Node.Picture("ContentPanel/Hero", $"medal{rank}");
    }

    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        var views = Node.Find("ContentPanel/AwardPanel")!.Children.Where(static view => view.ActiveSelf);
        foreach (var (view, award) in views.Zip(awards))
            if (Rewards.IsCoins(award) && view.Get<Label>("Text") is { } text) CountUp(text, award.GetCount());
    }

    /// <summary>In the form that the whole sum has. Who collects it earlier still reads that.</summary>
    void CountUp(Label text, double coins)
    {
        var whole = text.Text;
        var isShort = whole.Any(char.IsLetter);
        var count = Tween.Run(0f, 1f, Seconds, part => text.Text = isShort
            ? Utilities.AbbreviateNumberWithOneF(coins * part)
            : Utilities.ThousandSeparatorNumber((long)(coins * part)), end: () => text.Text = whole, owner: this);
        BtnAccept.Clicked.Add(count.Finish);
    }
}
