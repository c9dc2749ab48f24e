/*
 * Ties the league to sign-up, the connection, spins, the shop and the tables of dialogs, awards
 * and conditions. Register is a module initializer, so the runtime calls it and no other code has
 * to. What it hands over is mostly functions, which look up the manager when they are called and
 * so follow its present state.
 */
using System.Runtime.CompilerServices;
using Events.Contests;
using Game.Actions.Conditions;
using Game.Bonuses;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Leagues;

/// <summary>The league's rows in the game's tables.</summary>
static class Registration
{
    static BrixaLeaguesManager League => BrixaLeaguesManager.Instance;

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<BrixaLeaguesManager>(signUp: 45, spin: (13, 1), deal: (14, 1));
        GameHooks.SignedUp.Add(45, "league scores", static _ => SlotServices.Current.Leagues = League);
        GameHooks.Connecting.Add(12, "league", static channel => channel.AddHandler(new BrixaLeaguesData()));
        SpinHooks.Reporting.Add(20, "league", static report =>
        {
            if (!League.IsCanAddScore()) return;
            // Free spins leave out the score of a single spin, while brixaLeagueScore goes along
            // either way and is 0 in the middle of a run. Dividing by 20.0 keeps the fraction: 30
            // gives 1.5.
            if (!report.State.isFreerun) report.Para["brixaLeagueSpinScore"] = League.SpinScore / 20.0;
            report.Para["brixaLeagueScore"] = League.GetSpinScore(report.State);
        });
        // True while no rows are held; the window in the reply then reaches the manager through
        // Read.
        SpinHooks.Entering.Add(20, "league", static ask => ask["BrixaLeagues"] = League.mSlotUsers.Count == 0);
        SpinHooks.Entered.Add(20, "league", static reply => League.ParseBrixaLeagueUsersData(reply));

        Terms.LeagueBonus = static () => League.GetLeaguesStoreBonus();
        Neighbours.LeaguesUnlocked = static () => League.IsUnlockBrixaLeagues;
        Neighbours.LeagueFactor = static () => League.GetLeaguesMultiplier();
        ShopDialog.Opened.Add(25, "league division", static shop =>
        {
            if (League.IsUnlockBrixaLeagues) shop.AddButton(nameof(ShopBtnDivision));
        });

        // "Activity" registers OpenBrixaLeaguesActivityDialog for BrixaLeaguesActivityDialog. Each
        // lambda keeps its own part, since foreach declares the variable anew.
        foreach (var part in new[] { "Activity", "Result", "Settlement" })
            ActionTable.Dialog($"OpenBrixaLeagues{part}Dialog", $"BrixaLeagues{part}Dialog",
                () => League.Bundle(part), atOnce: part == "Settlement");
        AwardTable.Add("LeaguesPrizePool", static () => new LeaguesPrizePoolAward(), name: "Prize Pool");
        AwardTable.Status(LeagueScore.Booster, "booster", "League Booster", isReward: true);
        ConditionTable.Test("BrixaLeaguesSwitch", static () => League.IsCanSwitch());
    }

    sealed class BrixaLeaguesData()
        : PushedText("brixaLeagueUsers", "BrixaLeagues", static text => League.OnKeepAliveData(text));
}
