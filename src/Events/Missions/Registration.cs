/*
 * Ties the mission events to the game's shared tables of awards, conditions, dialogs, deals and
 * server replies. Register is a module initializer, so the runtime calls it when the assembly is
 * first used. It fills the tables directly and through AddReplies, AddActions and AddDeal, mostly
 * with lambdas that run later. Those lambdas ask the managers for their state at the moment of the
 * call, so a row follows changes of season or player data.
 */
using System.Runtime.CompilerServices;
using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Events.Missions.Growth;
using Events.Missions.Pass;
using Game.Actions.Conditions;
using Game.Lobby;
using Game.Slots.Runtime;

namespace Events.Missions;

/// <summary>The missions' rows in the game's tables.</summary>
static class Registration
{
    static DailyMissionManager Daily => DailyMissionManager.Instance;
    static MissionPassManager Pass => MissionPassManager.Instance;
    static MissionDiamondChallengeManager Diamond => MissionDiamondChallengeManager.Instance;

    [ModuleInitializer]
    internal static void Register()
    {
        AddReplies();
        AddActions();
        AwardTable.Counter("MissionPoint", name: "Mission Points");
        AwardTable.Counter("MissionDiamond", "CutDiamond:mineCrystal", "Diamonds");
        AwardTable.Add("MissionStar", static () => new MissionStarAward(), name: "Stars");
        AwardTable.Status(Booster.Stars.Key, name: "Star Booster", isReward: true);
        AwardTable.Status(Booster.Diamonds.Key, "CutDiamond:mineCrystal", "Diamond Booster", isReward: true);
        ConditionTable.Switch("MissionPassLockSwitch", static () => !Pass.IsBuyUnlock());
        ConditionTable.Test("MissionChallengeSwitch",
            static () => !DailyMissionChallengeManager.Instance.mIsCollectFinalAward);
        // Days since the pass became active, with fractions: 36 hours give 1.5, and a time before
        // the start gives a negative number.
        ConditionTable.Region("MissionPassActiveRegion", static () =>
            (float)(ServerTime.Now - Pass.ActiveDateTime).TotalDays);
        CardMarks.Add(20, "CutDiamond:mineCrystal", static machine => Diamond.IsDiamondChallengeMachine(machine.name));
        foreach (var tab in MissionMainPanelDialog.Tabs)
            TaskGoManager.AddDoor(tab, () =>
            {
                // Asked at the tap, not at registration, since a tab may open or close while the
                // game runs. Each turn of the loop has its own tab variable, so every door leads
                // to its own tab.
                if (MissionMainPanelDialog.IsOpen(tab)) MissionMainPanelDialog.Open(tab);
            });
        LevelGifts.Collected.Add(10, "missions", static _ =>
        {
            if (NewMissionTip.CheckMissionLevel()) Stage.Current.Bus.Send(nameof(NewMissionTip));
        });
        ShopDialog.Opened.Add(30, "star booster", static shop =>
        {
            if (Pass.hasPlayerDataFlag) shop.AddButton("MissionStarBoosterShopButton");
        });
        // The kind is also the text sought in the package's name, with case:
        // Gold_MissionPassBuyLevel_5 falls under this row. Neither kind may contain the other, or
        // one package would fit both rows.
        AddDeal(8, "MissionPassBuyLevel");
        AddDeal(9, "MissionPassUnlockAndLvUp");
        PurchaseSteps.Unlocked.Add(1, "mission pass", static purchased => Pass.CheckMissionPass(purchased));
    }

    /// <summary>These packages have no coins; their awards show when the server has booked them.</summary>
    static void AddDeal(int place, string kind) =>
        DealTable.Add(place, kind, deal => deal.Sku.name.Contains(kind, StringComparison.Ordinal), deal =>
            deal.As(kind, 0).With("lv", "BuyLv").Credit(0, _ => IPurchaseDialogs.Current.ShowAwards(deal.Sku)));

    /// <summary>
    /// The same methods take replies from more than one hook: OnSlotUpdateResponse and
    /// OnDailyMissionReceiveAwardResponse serve both DealAnswered and ReceiveRewardRequest. A
    /// change in either has to suit both sources.
    /// </summary>
    static void AddReplies()
    {
        GameHooks.SignedUp.Add(17, "growth path", static reply => GrowthTaskManager.Instance.OnSignupResponse(reply));
        LiveEvents.Join<DailyMissionChallengeManager>(signUp: 27);
        GameHooks.SignedUp.Add(28, "daily missions", static reply => Daily.ParseDailyMission(reply));
        LiveEvents.Join<MissionDiamondChallengeManager>(signUp: 50, spin: (12, 11));
        GameHooks.SignedUp.Add(62, "mission pass", static reply => Pass.OnSignupMsgResponse(reply));
        GameHooks.SpinAnswered.Add(LiveEvents.Place, "daily missions", static r => Daily.OnSpinResponse(r.Reply), 5);
        GameHooks.SpinAnswered.Add(11, "mission pass", static r => Pass.CheckLevelUpUnlock(r.Reply), within: 6);
        GameHooks.DealAnswered.Add(17, "daily missions", static r => Daily.OnSlotUpdateResponse(r.Reply));
        GameHooks.DealAnswered.Add(18, "mission pass", static r => Pass.OnDailyMissionReceiveAwardResponse(r.Reply));
        GameHooks.DealAnswered.Add(18, "growth path", static r => GrowthTaskManager.Instance.OnUpDateResponse(r.Reply));
        ReceiveRewardRequest.Received.Add(3, "daily missions", static reply => Daily.OnSlotUpdateResponse(reply));
        ReceiveRewardRequest.Told.Add(1, "mission pass", static reply =>
            Pass.OnDailyMissionReceiveAwardResponse(reply));
        GameHooks.RewardClaimed.Add(10, "missions", static id =>
        {
            // A mission of an earlier day has paid its stars and points.
            if (!id.Contains("Mission-", StringComparison.Ordinal)) return;
            // An id such as DailyMission-7 gets here, while MissionPass doesn't, for the hyphen
            // counts.
            Daily.UpdateStatus();
            Pass.UpdateStatus();
        });
        // The flag is read when the hook runs, so the report carries its present value, not that
        // of start-up.
        SpinHooks.Reporting.Add(19, "diamond challenge", static report =>
            report.Para["IsCheckHistoryDiamond"] = Diamond.IsCheckHistoryDiamond);
        SpinHooks.ChoiceAnswered.Add(10, "diamond challenge", static reply => Diamond.OnSpinResponse(reply));
        GameHooks.Connecting.Add(7, "diamond challenge", static channel =>
            channel.AddHandler(MissionDiamondChallengeData.Instance));
    }

    /// <summary>
    /// Rows are made when an action asks for them, so the bundle names are those of that moment.
    /// Parameters that fit no dialog give a row with neither name nor bundle, not an exception.
    /// </summary>
    static void AddActions()
    {
        // 1 and 2 have dialogs of their own; any other number, 0 included, falls to the last. The
        // bundle is the same for all three.
        ActionTable.Dialog("OpenMissionPassActivityDialog", static para => new(
            DictionaryUtil.GetIntByKey(para, "ActivityType") switch
            {
                1 => "MissionPassBossterDialog",
                2 => "MissionPassHuodong1Dialog",
                _ => "MissionPassHuodong2Dialog",
            }, Pass.Bundle("MissionPassActive")));
        ActionTable.Dialog("OpenMissionPassDialog", static para => DictionaryUtil.GetBoolByKey(para, "isMain")
            ? new(nameof(MissionMainPanelDialog), Pass.GetMainBundleName()) : new(null, null));
        ActionTable.Dialog("OpenDailyMissionChallengeDialog", static para =>
            DictionaryUtil.GetDictStringByKey(para, "SubType") == "Activity"
                ? new("DailyMissionChallengeActivityDialog", DailyMissionChallengeManager.Instance.Bundle("Activity"))
                : new(null, null));
        ActionTable.Dialog("OpenMissionDiamondChallengeActiveDialog", "MissionDiamondChallengeActiveDialog",
            static () => Diamond.GetGameActivityBundleName());
        ActionTable.Dialog("OpenMissionDiamondChallengeDealDialog", nameof(MissionDiamondChallengeDealDialog),
            static () => Diamond.GetGameDealBundleName());
    }
}
