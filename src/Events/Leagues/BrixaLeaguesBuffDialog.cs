/*
 * Reads the price and rewards of the manager's offer, then lets the button call Buy. Buy checks
 * the gems, locks the button and sends the purchase. On success the booster flies to mFlyTarget,
 * and BoughtMsg goes out when it arrives.
 */
using Events.Contests;
using Game.Shop.Offers;

namespace Events.Leagues;

/// <summary>Sells the booster for gems, once.</summary>
public sealed class BrixaLeaguesBuffDialog : UIDialog
{
    public const string BoughtMsg = "BuyLeagueBoosterMsg";

    [Child("ContentPanel/BtnAccept")] Button accept = null!;

    /// <summary>Where the booster flies when it is bought.</summary>
    public Node? mFlyTarget { get; set; }

    public override void InitUI()
    {
        base.InitUI();
        if (BrixaLeaguesManager.Instance.GetBooster() is not { } offer) return;
        var cost = DictionaryUtil.GetIntByKey(offer, "GemCost");
        var reward = DictionaryUtil.GetListValue(offer, "Reward");
        accept.Node.Write("Price/Text", $"{cost}");
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", AwardNodeManager.RewardObjectListToAwardNode(reward));
        accept.Clicked.Add(() => Buy(cost, reward));
    }

    /// <summary>The gems leave with the reply, so a failure costs nothing.</summary>
    void Buy(int cost, List<object?>? reward)
    {
        if (UserProfile.Instance.gems < cost)
        {
            GemsNotEnoughDialog.Show();
            return;
        }
        // Locked while the request is under way, so that a second tap can't send another; a failed
        // reply unlocks it.
        accept.Interactable = false;
        Dict para = new() { ["reward"] = reward, ["useGems"] = cost, ["type"] = BrixaLeaguesManager.Key };
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.useGems, para, true, new RequestCallback((_, success) =>
        {
            UserProfile.Instance.JustSendMessageGems();
            // The reply may come after the dialog has gone. The message about the gems is out by
            // then, but nothing of the dialog may be touched.
            if (Destroyed) return;
            accept.Interactable = !success;
            if (!success) return;
            // Taken before Close, since the flight ends later and must not need this dialog's
            // Stage then.
            var bus = Stage.Bus;
            new FlyBezier(Node.Find("Fly"))
                .CreateCoinBezierFrom(accept.Node, mFlyTarget, null, 1, _ => bus.Send(BoughtMsg));
            Close();
        }));
    }
}
