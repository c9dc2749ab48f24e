/*
 * Hooks the clan into the game's shared tables, so that other systems reach it through callbacks.
 * The runtime runs Register once when the module loads, and the lambdas look up Clan only when
 * they are called. The nested handlers parse pushed JSON text and pass the result on to Clan.
 */
using System.Runtime.CompilerServices;
using Events.Contests;
using Events.Missions;
using Game.Actions.Conditions;
using Game.Profile;
using static Events.Clans.ClanViews;
using static Game.Data.DictionaryUtil;

namespace Events.Clans;

/// <summary>The clan's rows in the game's tables.</summary>
static class Registration
{
    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<BrixaClanManager>(signUp: 31, spin: (12, 12));
        GameHooks.Connecting.Add(9, "clan", static channel =>
        {
            channel.AddHandler(new BrixaClanClubData());
            channel.AddHandler(new BrixaClanMissionData());
        });
        ReceiveRewardRequest.Received.Add(4, "clan", static reply => Clan.OnReceiveRewardResponse(reply));

        ProfileNeighbours.OpenClan = static () => Clan.Enter();
        TaskGoManager.AddDoor(BrixaClanManager.Key, static () => Clan.Enter());
        MissionNeighbours.AfterClaim.Add(1, "clan chest", static steps =>
        {
            // Asked at the moment the steps after a claim are gathered, so the chest step is added
            // only if a new chest is waiting then.
            if (Clan.HasNewChest) steps.Add(Clan.OnOpenBrixaClanChestUpgraded);
        });

        string[] parts = ["ChestAward", "CollectKey", "NotCollectKey", "MissionActivity", "MissionSettlement"];
        foreach (var part in parts) AddOpener(part, part);
        // This dialog shares the settlement's bundle, so the loop, which uses one name for both,
        // can't add it.
        AddOpener("MissionUnfinished", "MissionSettlement");
        AwardTable.Add("BrixaClanPoint",
            new AwardKind(static () => new CounterAward(), "fleur-de-lis", "Clan Points", "X{0}")
            {
                IsEarned = static () => Clan.IsJoined,
            });
        ConditionTable.Test("BrixaClanMissionCondition", static () =>
            GetObject(QMConfig.Instant.Data, "ClubTask") is Dict);
        // The argument is turned into text first, so the number 12 and the text "12" both match
        // the id "12".
        ConditionTable.Number(BrixaClanManager.Key, 0, static club => Clan.mBrixaClanClub.id == $"{club}");
    }

    /// <summary>
    /// For example, "ChestAward" gives the action OpenBrixaClanChestAwardDialog, which opens
    /// BrixaClanChestAwardDialog.
    /// </summary>
    static void AddOpener(string dialog, string bundle) =>
        ActionTable.Dialog($"OpenBrixaClan{dialog}Dialog", $"BrixaClan{dialog}Dialog", () =>
            Clan.Bundle(bundle), atOnce: true);

    sealed class BrixaClanClubData() : PushedText(BrixaClanManager.Key, "BrixaClanData", static text =>
    {
        /// <summary>
        /// Pushes without the seasonReward flag do nothing here.
        /// </summary>
        if (GetBoolByKey(Json.ParseDict(text), "seasonReward")) Clan.OnCollectSeasonRewardResponse();
    });

    sealed class BrixaClanMissionData() : PushedText("brixaClanMission", "BrixaClanMissionData",
        static text => Clan.OnUpdateBrixaClanMissionTask(Json.ParseDict(text)));
}
