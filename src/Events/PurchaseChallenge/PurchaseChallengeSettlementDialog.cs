namespace Events.PurchaseChallenge;

/// <summary>Pays the milestones that a purchase has reached, and has them ticked off.</summary>
public sealed class PurchaseChallengeSettlementDialog : EventRewardDialog
{
    public const string OnPurchaseChallengeMsg = "OnPurchaseChallengeMsg";

    protected override void OnCollected()
    {
        foreach (var index in DictionaryUtil.GetListValue(qmAction?.para, "index") ?? [])
            Stage.Current.Bus.Send(OnPurchaseChallengeMsg, Utilities.CastValueInt(index));
    }
}
