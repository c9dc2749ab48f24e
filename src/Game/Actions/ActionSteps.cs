/*
 * Ties the managers of events, conditions, activities, awards and buffs to sign-up, to the
 * server's replies, to deals and to the end of an activity. Register only stores lambdas in the
 * hooks; a manager is asked for when its hook runs. The steps keep no state here: they work on the
 * managers' singletons and hand on the reply or request where it is needed. ShowCashBack, one of
 * the sign-up steps, builds its event from parameters written in code.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Activities;
using Game.Actions.Awards;
using Game.Actions.Conditions;
using Game.Shop;

namespace Game.Actions;

/// <summary>The event engine's steps at sign-up and in the replies of the server.</summary>
static class ActionSteps
{
    /// <summary>
    /// The runtime calls this when the module is loaded, so the hooks are filled without a call
    /// from the game's start.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        // Assigned, not added: the hook holds this one handler, and another assignment would
        // replace it.
        GameHooks.TakeRewards = static (reply, atOnce, request) =>
            EventManager.Instance.OnRespondRewardInfo(reply, atOnce, request);
        GameHooks.RewardClaimed.Add(1, "server event", static id => EventManager.Instance.RemoveServerEventByID(id));

        var signedUp = GameHooks.SignedUp;
        // Both steps stand at AccountReady, so "within" is what tells their places apart.
        signedUp.Add(GameHooks.AccountReady, "actions", static _ => QMActionManager.getInstance().Init(), within: 1);
        signedUp.Add(GameHooks.AccountReady, "events", static _ => EventManager.Instance.Init(), within: 2);
        signedUp.Add(6, "conditions", static _ => ConditionManager.Instance.Init());
        // Rewards in the sign-up reply take the same way as those of TakeRewards, but not at once
        // and without a request.
        signedUp.Add(13, "rewards", static reply => EventManager.Instance.OnRespondRewardInfo(reply, false, null));
        signedUp.Add(18, "cash back", static _ => ShowCashBack(), within: 1);
        signedUp.Add(25, "activities", static _ => ActivityDataManager.Instance.InitConfig());
        signedUp.Add(26, "goods types", static _ => GoodsTypeManager.Instance.Init());
        signedUp.Add(60, "blockbuster deals",
            static _ => EventManager.Instance.CreateQMEventByConfigName("BlockbusterDeals"));
        signedUp.Add(64, "activity records",
            static reply => ActivityRecordManager.Instance.UpdateRecordResponse(reply));
        signedUp.Add(65, "awards", static _ => AwardNodeManager.Instance.ParseAwardIconInfo());
        signedUp.Add(66, "first purchase", static _ => LobbyCarouselAdsMgr.Instance.RemoveFirstPurchaseAds());
        signedUp.Add(67, "enter point", static _ => SlotEventPoint.OnSignupSuccess());

        // Activity records are updated from three sources: the sign-up reply, answered requests
        // and received rewards.
        GameHooks.Answered.Add(3, "activity records",
            static r => ActivityRecordManager.Instance.UpdateRecordResponse(r.Reply));
        ReceiveRewardRequest.Received.Add(1, "activity records",
            static reply => ActivityRecordManager.Instance.UpdateRecordResponse(reply));
        ReceiveRewardRequest.Received.Add(2, "buffs",
            static reply => BuffDataManager.Instance.OnReceiveRewardResponse(reply));

        var deal = GameHooks.DealAnswered;
        deal.Add(9, "stamps", static r =>
        {
            // A deal's answer can belong to a request that buys nothing; stamps are awarded for a
            // purchase only.
            if (r.Request.isBuy) PaymentManager.GetInstance.AwardStampItAllPricePoint();
        }, within: 1);
        deal.Add(9, "first purchase", static r =>
        {
            if (r.Request.isBuy) LobbyCarouselAdsMgr.Instance.RemoveFirstPurchaseAds();
        }, within: 4);
        // Unlike the two steps above, this one doesn't ask whether the request was a purchase.
        deal.Add(11, "server events", static r => EventManager.Instance.RemoveServerEventByID(r.Reply));
        ActivityTable.Ended.Add(40, "buff", static type => BuffDataManager.Instance.OnBuffEndTime(type));
    }

    /// <summary>
    /// Cash back shows its panel beside the machine, unless the configuration brings the whole feature. In an open game
    /// it still has the section of one that ended at midnight.
    /// </summary>
    static void ShowCashBack()
    {
        // The panel needs the buff and an EndTime that isn't ahead. A missing EndTime reads as 0,
        // which is past, so the panel shows; one that is a millisecond ahead leaves it out.
        var now = TimeUtils.CurrentServerTimeMilliSeconds();
        if (!BuffDataManager.Instance.CheckBuffExistByKey("CashBack")
            || QMConfig.Instant.GetLongValue(0L, "CashBack", "EndTime") > now) return;
        EventManager.Instance.CreateQMEvent(new Dict
        {
            ["Para"] = new Dict
            {
                ["Pendant"] = new Dict
                {
                    ["PendantType"] = "PendantMachine1", ["ResourcePath"] = "SlotRightPendant/Prefab/CashbackPanel",
                    ["BundleName"] = "SlotRightPendant",
                },
            },
        });
    }
}
