/*
 * InitAwardUI must come before collecting: it shows the reply's exchangeReward list and keeps the
 * whole reply, which Collect hands on at once instead of sending a request.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>What an exchange has brought; it is paid already.</summary>
public sealed class FantacyTravelExchangeAwardDialog : EventRewardDialog
{
    Dict? _reply;

    public FantacyTravelExchangeAwardDialog() => point = "ExchangeFantacyTravelGameAward";

    public void InitAwardUI(Dict reply) => Show(AwardNodeManager.RewardObjectListToAwardNode(
        DictionaryUtil.GetListValue(Trip.GetIndieGameDict(_reply = reply), "exchangeReward")));

    protected override bool Collect(Action<Dict?> paid, Action failed)
    {
        paid(_reply);
        return true;
    }
}
