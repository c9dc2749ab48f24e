using Game.Actions.Activities;

namespace Events.WinPromotions;

/// <summary>The pendant of a promotion that is an activity.</summary>
public abstract class ActivityPendant(string key, string offer) : GatheringPendant(key, "coins")
{
    protected override bool IsOffered => ActivityDataManager.Instance.GetCheckLevel(Promotion.Key);

    protected override void OpenOffer() => IDialogOpener.Current.Open(new(offer, null, AtOnce: true));
}

/// <summary>It shows with the base game alone.</summary>
public sealed class JackpotWinPanel() : ActivityPendant("JackpotWins", nameof(JackpotWinSaleDialog))
{
    protected override void Created()
    {
        base.Created();
        Listen<bool>("ChangeBaseState", shown => Node.ActiveSelf = shown);
    }
}

public sealed class UltimateWinnerSlotRightPendant()
    : ActivityPendant("UltimateWinner", nameof(UltimateWinnerSaleDialog));
