/*
 * Registers at module load what the core does on pausing, at sign-up, and after spins, deals and
 * received rewards. Each step enters a hook table under a number that gives its place among the
 * features' steps, so changing one may move it past a step it relies on. The steps for replies
 * share a few methods: VipLevel keeps the level-up in UserProfile, and TakeRewards passes the
 * reply to GameHooks with the request's callback settings.
 */
using System.Runtime.CompilerServices;
using Game.Shop.Offers;
using Game.Shop.Vip;
using Game.Slots.Runtime;

namespace Game.Startup;

/// <summary>The core's own steps among those of the features.</summary>
static class CoreSteps
{
    [ModuleInitializer]
    internal static void Register()
    {
        Pausing(GameHooks.Pausing);
        var signedUp = GameHooks.SignedUp;
        signedUp.Add(14, "started", _ => Stage.Current.Bus.Send("OnGameConsoleStarted"));
        signedUp.Add(15, "spins", _ => UserProfile.Instance.spinCount = GroupConfig.GetLong("spinCount", 0));
        signedUp.Add(18, "buffs", r => BuffDataManager.Instance.OnSignupResponse(r));
        signedUp.Add(19, "analytics", _ => CloudReport.LogFireBase("login"));
        // The game may have ended before it was greeted.
        signedUp.Add(65, "VIP level", _ =>
        {
            if (UserProfile.Instance.vipLevelUp) BetweenSpins.Tell(VipLevelUpDialog.GreetIfNew);
        });
        signedUp.Add(66, "user status", _ => ThirdPartyTraceManager.Instance.USER_STATUS_Trace());
        signedUp.Add(69, "days", _ =>
        {
            var player = AccountManager.Instance.player;
            // The times are in milliseconds, of which a day has 86,400,000. Dividing by a float
            // keeps the fraction: 36 hours give 1.5.
            UserProfile.Instance.loginDay = (player.lastLoadTime - player.registTime) / 86_400_000f;
        });
        signedUp.Add(73, "duration", _ => ThirdPartyTraceManager.Instance.InitDurationReport());

        SpinHooks.Left.Add(10, "first exit", static _ => UserProfile.Instance.CheckNOFirstEnterMachine());

        GameHooks.Answered.Add(2, "buffs", r => BuffDataManager.Instance.OnUpdateResponse(r.Reply));

        var spin = GameHooks.SpinAnswered;
        spin.Add(11, "level-up", LevelUp);
        spin.Add(14, "cash back", _ => Stage.Current.Bus.Send("RefreshCashBack", false));
        spin.Add(15, "spin update", _ => Stage.Current.Bus.Send("DoSpinUpdateMsg"));
        spin.Add(17, "rewards", TakeRewards);

        Actions.ReceiveRewardRequest.Received.Add(9, "VIP level", VipLevelOfPrize);

        var deal = GameHooks.DealAnswered;
        deal.Add(8, "VIP level", r =>
        {
            // A purchase just notes the level-up; other deals also announce it, through
            // VipLevelOfPrize.
            if (r.Request.isBuy) VipLevel(r.Reply);
            else VipLevelOfPrize(r.Reply);
        });
        deal.Add(9, "bought", r =>
        {
            if (r.Request.isBuy) Stage.Current.Bus.Send(BuyPanel.BuyPanelEventComplete);
        }, within: 9);
        deal.Add(10, "waiting", static reply => INotices.Current.CloseWaiting(reply.Request));
        deal.Add(19, "cash back", _ => Stage.Current.Bus.Send("RefreshCashBack", true));
        deal.Add(20, "buy request", r => Stage.Current.Bus.Send("IsBuyRequest", r.Request.isBuy));
        deal.Add(21, "rewards", r =>
        {
            // A request that says nothing counts as true. One that says false has its callback run
            // directly, and TakeRewards is passed over.
            if (r.Request.GetBoolValue("hasUpdateAssetEvent", true)) TakeRewards(r);
            else r.Request.DoRequestCallBack(r.Reply, true);
        });
    }

    /// <summary>What the others leave in memory is handed to the store before that is written.</summary>
    static void Pausing(HookTable<bool> pausing)
    {
        pausing.Add(0, "tracker", static paused => ThirdPartyTraceManager.Instance.OnPause(paused));
        pausing.Add(90, "profile", static paused =>
        {
            if (paused) UserProfile.Instance.Save();
        });
        pausing.Add(91, "event log", static paused =>
        {
            if (paused) CloudReport.OnQuit();
            else CloudReport.Load2();
        });
        pausing.Add(99, "store", static paused =>
        {
            if (paused) SharedPrefs.Save();
        });
    }

    static void TakeRewards(BalanceReply r) =>
        GameHooks.TakeRewards(r.Reply, false, r.Request.SetRequestPara(r.Reply, true));

    static void VipLevel(Dict reply)
    {
        var profile = UserProfile.Instance;
        // A level-up already noted stays: a later reply without one doesn't clear it.
        profile.vipLevelUp = profile.vipLevelUp || DictionaryUtil.GetBoolByKey(reply, "viplvUp");
    }

    static void VipLevelOfPrize(Dict reply)
    {
        // With a level-up already noted, nothing is announced again. Past this line the flag is
        // false, so if it is set after VipLevel, this reply has brought it.
        if (UserProfile.Instance.vipLevelUp) return;
        VipLevel(reply);
        if (UserProfile.Instance.vipLevelUp) BetweenSpins.Announce(VipLevelUpDialog.GreetIfNew);
    }

    static void LevelUp(BalanceReply r)
    {
        // Replies without a level-up stop here, so the level data and the reports below are
        // touched just when the level has risen.
        if (!DictionaryUtil.GetBoolByKey(r.Reply, UserProfile.lvUp_Key)) return;
        VipLevel(r.Reply);
        GroupConfig.TakeLevelData(r.Reply);
        var lv = AccountManager.Instance.player.lv;
        if (lv == 3)
        {
            CloudReport.SendEventLog("af_tutorial_completion");
            AdjustEventConstants.TUTORIAL_COMPLETION();
        }
        AccountManager.Instance.CheckLevelUpLog();
        // Level 10 reports T0Q1 and level 50 reports T0Q5; other levels report nothing here.
        if (lv is 10 or 20 or 30 or 40 or 50) ThirdPartyTraceManager.Instance.TraceKeyEvent($"T0Q{lv / 10}");
    }
}
