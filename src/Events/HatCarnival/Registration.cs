/*
 * Hooks the carnival into the game's tables as the module loads. Some rows add its dialog, a
 * condition, a counter and the deal behind the paid track. The others show new hats after
 * missions, bonuses and purchases; they lead to the manager's ShowNewHats, which opens the booth
 * if there are unseen hats and otherwise goes straight on.
 */
using Game.Actions.Conditions;
using System.Runtime.CompilerServices;
using Events.Clans.Mission;
using Events.Missions;
using Game.Slots.Runtime;

namespace Events.HatCarnival;

/// <summary>The hat carnival's rows in the game's tables, and the flows after which new hats show.</summary>
static class Registration
{
    static HatCarnivalManager Hats => HatCarnivalManager.Instance;

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<HatCarnivalManager>(signUp: 44, spin: (13, 2), deal: (14, 2));
        ActionTable.Dialog("OpenHatCarnivalMainDialog", nameof(HatCarnivalMainDialog), static () =>
            Hats.Bundle("Main"), atOnce: true);
        // Fails once each step is collected on both tracks, and also while no steps are loaded,
        // since All is true for an empty range.
        ConditionTable.Test("HatCarnivalSwitch", static () => !Hats.CheckHatCarnivalComplete());
        AwardTable.Counter("HatCarnivalTrack", "1f3a9", "Gold Track");
        DealTable.Add(5, "hat carnival", static deal => deal.Paras.ContainsKey("HatCarnival"), Unlock);
        MissionNeighbours.Claimed.Add(20, "hat carnival", static reply => Hats.OnGetScoreResponse(reply));
        MissionNeighbours.AfterClaim.Add(2, "hat carnival", static steps =>
        {
            if (Hats.CanOpenGetScoreDialog()) steps.Add(ShowNewHats);
        });
        BrixaClanMissionSettlementDialog.Collected.Add(1, "hat carnival", static _ => ShowNewHats(static () => { }));
        Game.Bonuses.Neighbours.ShowNewHats = ShowNewHats;
        Game.Bonuses.Neighbours.AnnounceNewHats = static () =>
        {
            // ShowNewHats asks the same again, because the hats may have been seen by the time the
            // announcement has its turn.
            if (Hats.CanOpenGetScoreDialog()) BetweenSpins.Announce(static () => ShowNewHats(static () => { }));
        };
        // A package without stamps brings hats too.
        PurchaseSteps.Last.Add(7, "hat carnival", static purchased =>
        {
            // step.onEnd is handed on as what comes next, so the step also ends if the hats have
            // been seen meanwhile.
            if (Hats.CanOpenGetScoreDialog()) purchased.Add(-1, static step => ShowNewHats(() => step.onEnd()));
        }, within: 1);
    }

    static void ShowNewHats(Action next) => Hats.ShowNewHats(next);

    /// <summary>The cover lifts, then come the rewards that the purchase has opened, then its own coins.</summary>
    static void Unlock(Deal deal) =>
        deal.As("HatCarnival", deal.Coins).Named().Credit(deal.Coins, _ => Later.After(1.5, () =>
        {
            // With nothing due, no reward dialog opens that could call back, so the coins are
            // shown directly.
            if (Hats.CheckNowCollectReward()) Hats.OpenRewardDialog(() => deal.Show(deal.Coins));
            else deal.Show(deal.Coins);
        }));
}
