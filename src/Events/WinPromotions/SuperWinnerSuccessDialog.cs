using Events.Contests;

namespace Events.WinPromotions;

/// <summary>The prize of a purchase, under the medal that its "rewardType" names.</summary>
public sealed class SuperWinnerSuccessDialog : EventRewardDialog
{
    internal const string Medal = "rewardType";

    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        if (awards.FirstOrDefault(static award => award.Type == Medal)
            ?.GetCountInIntType() is >= 1 and <= 3 and var place)
            Node.Picture("ContentPanel/Right", $"medal{place}");
        base.Show(awards);
    }
}
