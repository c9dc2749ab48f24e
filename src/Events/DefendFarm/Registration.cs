/*
 * Enters the farm's dialogs, conditions and deal into the shared tables. The runtime calls
 * Register as the module loads, so nothing else has to; the lambdas reach for the manager only
 * when a row is used.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Events.DefendFarm;

/// <summary>The farm's rows in the game's tables.</summary>
static class Registration
{
    const string Key = DefendFarmManager.Key;

    static DefendFarmManager Farm => DefendFarmManager.Instance;

    /// <summary>There is an offer, and it hasn't shown in this run.</summary>
    static bool MayOffer =>
        OneSessionStatistics.GetInstance().GetShowTime(Key) == 0
            && QMConfig.Instant.GetIntValue(-1, Key, "ShopOffer") != -1;

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<DefendFarmManager>(signUp: 43, spin: (12, 16));
        ActionTable.Dialog("OpenDefendFarmRechargeDialog", nameof(DefendFarmRechargeDialog), static () =>
            Farm.Bundle("Recharge"), atOnce: true);
        ActionTable.Dialog("OpenDefendFarmSettlementDialog", nameof(DefendFarmSettlementDialog), static () =>
            Farm.Bundle("Settlement"), atOnce: true);
        ActionTable.Dialog("OpenDefendFarmLostDialog", nameof(DefendFarmMainDialog), static () =>
            Farm.Bundle("Main"), atOnce: true);
        ConditionTable.Test("DefendFarmLost", static () => Farm.IsLostUnseen);
        // Needs all ten rounds played, besides an offer that hasn't been shown yet; the second
        // condition below asks only for the offer.
        ConditionTable.Test("DefendFarmRecharge", static () => Farm.mRound == DefendFarmManager.Rounds && MayOffer);
        ConditionTable.Test("DefendFarmRecharge2", static () => MayOffer);
        // The key is the one DefendFarmRechargeDialog puts into its sale. What is credited and
        // shown is ParasCoins, not the plain coins of the deal.
        DealTable.Add(4, "defend farm", static deal => deal.Paras.ContainsKey(Key),
            static deal => deal.As(deal.Sku.CoinType, deal.Coins).Credit(deal.ParasCoins).Show(deal.ParasCoins));
    }
}
