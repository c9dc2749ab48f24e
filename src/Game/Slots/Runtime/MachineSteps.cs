/*
 * Registers the machines' parts in the play context and in the hooks for leaving a machine and for
 * answered spins. The level-up and reel steps first ask Of whether the reply belongs to the spin
 * now under way, since a late answer must not touch a newer spin.
 */
using System.Runtime.CompilerServices;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>What machines do with the answer to a spin's report.</summary>
static class MachineSteps
{
    /// <summary>
    /// The runtime calls this by itself when the module is first used, so the hooks need no caller.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        PlayContext.OpenMachines = static () => DataConfigManager.GetInstance().GetCurrentUnlockMachineCount();
        SpinHooks.Left.Add(21, "counters",
            static machine => Session.Current.Find<OneMachineStatistics>()?.OnQuit(machine.name));

        var spin = GameHooks.SpinAnswered;
        spin.Add(8, "reels may stop", static r =>
        {
            // A state from Of implies a current SlotController, which is why the null check is
            // waived here.
            if (Of(r) != null) SlotController.Current!.SetCurrentSpinConnect(false);
        });
        spin.Add(9, "shared jackpots", static r => JackpotData.Instance.DealBackEndJackpotWin(r.Reply));
        spin.Add(10, "level-up", static r =>
        {
            // With no matching state, TakeLevelUp is skipped and PayUnpaid pays instead, so the
            // coins don't wait for a display.
            if (Of(r) is { } state) state.TakeLevelUp(DictionaryUtil.GetBoolByKey(r.Reply, UserProfile.lvUp_Key),
                DictionaryUtil.GetLongByKey(r.Reply, UserProfile.lvUpBonus_Key),
                DictionaryUtil.GetIntByKey(r.Reply, "lvUps", 1));
            // Nobody is left to show it.
            else ComingCoins.Current.PayUnpaid();
        });
        spin.Add(16, "spin count", static r =>
        {
            if (DictionaryUtil.GetBoolByKey(r.Reply, "resetSpinState")) SpinState.GetInstance().ChangeState();
        });
    }

    /// <summary>The machine whose present spin was answered; nothing for spins of another time.</summary>
    static MachineGameState? Of(BalanceReply reply) =>
        SlotController.Current?.machineGameState is { } state && state.IsReport(reply.Request) ? state : null;
}
