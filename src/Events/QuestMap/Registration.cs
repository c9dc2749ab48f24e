/*
 * Ties the quest map into the game's shared hooks and tables. Register adds the handlers for
 * sign-up, connection, spin replies and leaving a scene or machine, then the awards and
 * conditions, and ends with AddActions, which maps action names to dialogs. The rows hold lambdas,
 * so the manager's state and bundle names are read when a row is used and not when it is added.
 */
using System.Runtime.CompilerServices;
using Events.MachineQuest;
using Game.Actions.Conditions;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Events.QuestMap;

static class Registration
{
    static QuestGameManager Quest => QuestGameManager.Instance;

    /// <summary>
    /// The runtime runs this by itself when the module is initialised, so it needs no caller and
    /// must stay static, without parameters or result.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<QuestGameManager>(signUp: 37, spin: (12, 4));
        GameHooks.SignedUp.Add(37, "quests in machines", static _ => SlotServices.Current.Quests = new BothQuests());
        GameHooks.Connecting.Add(6, "quest map", static channel => channel.AddHandler(QuestGameData.Instance));
        SpinHooks.ChoiceAnswered.Add(5, "quest map", static reply => Quest.OnSpinResponse(reply));
        DialogManagerInstance.SceneLeft.Add(19, "quest map", static _ =>
        {
            Quest.ResetDoingQuestStatus();
            // A late answer may have finished the node after the machine's last spin.
            if (Quest.CheckQuestNodeAward) BetweenSpins.Tell(Quest.SettleNode);
        });
        Terms.Rewards.Add(static _ => Quest.DoDealReward());
        // Outside a quest node, or when the quest no longer runs, this answers false and leaves
        // the exit alone. Otherwise it opens the map and hands it leave as the way back, so the
        // exit is put off until the map calls it.
        LeavingMachine.Add(0, static leave =>
        {
            if (!Quest.IsDoingQuestGameTask || !Quest.IsRunning) return false;
            Quest.OpenQuestGameMainPanelDialog(map => map.SetGoBackCallBack(leave));
            return true;
        });

        AwardTable.Add("Pumpkin", static () => new PumpkinAward(), name: "Pumpkins");
        AwardTable.Status(QuestGameManager.PowerUp, "crystal-ball", "Quest Power-up", isReward: true);
        AwardTable.Status(QuestGameManager.SuperPrize, "glowing-star", "Super Prize");
        // Holds while there is no super prize buff, so the condition turns false as soon as one
        // exists.
        ConditionTable.Switch("NoQuestSuperPrize", static () => QuestGameManager.SuperPrizeBuff == null);
        ConditionTable.Switch("QuestGameBundleReady", static () => Quest.IsAllBackLoadBundleLoad());
        AddActions();
    }

    static void AddActions()
    {
        ActionTable.Add("AddQuestRankRewards", static (para, log) => new AddRewards(para, log));
        // ActivityType 2 opens the "up to" dialog and 1 the main one; any other number falls
        // through to the final day dialog.
        ActionTable.Dialog("OpenQuestGameActivityDialog", static para =>
            DictionaryUtil.GetIntByKey(para, "ActivityType") switch
            {
                2 => new("QuestGameUptoDialog", Quest.GetGameUptoBundleName()),
                1 => new("QuestGameActivityMainDialog", Quest.GetGameActivityBundleName()),
                _ => new(nameof(QuestGameFinalDayDialog), Quest.GetGameFinalDayBundleName()),
            });
        ActionTable.Dialog("OpenQuestGameChoiceDialog", nameof(QuestGameChoiceDialog),
            static () => Quest.GetGameChoiceBundleName(), atOnce: true);
        ActionTable.Dialog("OpenQuestGameDealDialog", nameof(QuestGamePowerUpDialog),
            static () => Quest.GetGameDealBundleName());
        ActionTable.Dialog("OpenQuestGameRankDialog", nameof(QuestGameRankDialog),
            static () => Quest.GetGameRankBundleName(), atOnce: true);
        // Type "node" opens the node's settlement, at once only if a ShowingUIDialog is showing.
        // Any other type opens the level's settlement, always at once.
        ActionTable.Dialog("OpenQuestGameRewardDialog", static para =>
            DictionaryUtil.GetDictStringByKey(para, "type") == "node"
                ? new(nameof(QuestGameNodeTaskSettlementDialog), Quest.GetGameSettlementBundleName(),
                    AtOnce: ShowingUIDialog.IsShowing)
                : new(nameof(QuestGameLevelTaskSettlementDialog), Quest.GetGameSettlementBundleName(), AtOnce: true));
    }

    /// <summary>
    /// Answers for both quests through one object; each property asks its manager anew, so nothing
    /// is cached here.
    /// </summary>
    sealed class BothQuests : IQuestTasks
    {
        public bool IsDoingQuestGameTask => Quest.IsDoingQuestGameTask;
        public bool IsDoingBrixaQuestTask => BrixaQuestManager.Instance.IsDoingBrixaQuestTask;
    }

    /// <summary>A theme may bring its own picture of the quest's score.</summary>
    sealed class PumpkinAward : AwardNode
    {
        public override string GetIconName() => $"{Quest.themeName}_Pumpkin";
    }
}
