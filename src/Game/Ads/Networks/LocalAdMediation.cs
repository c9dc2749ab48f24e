using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Ads.Networks;

/// <summary>
/// Stands in for the network: it advertises the game's own machines that are open to the player, one after the other.
/// </summary>
sealed class LocalAdMediation : IAdMediation
{
    const string Turn = "AdvertTurn";

    AdvertDialog? _playing;

    public void Init(bool debug, Action<string> answered) => answered("");
    public bool IsReady(ADType type) => true;

    public void Show(ADType type, string placement, Action<AdReport> report)
    {
        if (_playing.Exists()) return;
        // Not for the one that he is playing or comes from.
        var machines = DataConfigManager.GetInstance().slotOrderMachineConfigs.FindAll(static machine =>
            machine.name != PlayContext.Current.LastMachine && !machine.IsSlotMachineLockedForLevelRestricted());
        var turn = SharedPrefs.GetInt(Turn);
        SharedPrefs.SetInt(Turn, turn + 1);
        DialogManager.OpenAtOnce<AdvertDialog>(null, dialog =>
        {
            _playing = dialog;
            dialog.Play(machines.Count == 0 ? "" : machines[turn % machines.Count].name, pays: type == ADType.Reward);
            // Once it is watched: the game may end, or begin anew, before the advert has gone.
            dialog.OutAction.AddStartMethod(() =>
            {
                if (type == ADType.Reward && dialog.Watched) report(AdReport.Rewarded);
            });
            report(AdReport.Opened);
        }, () =>
        {
            _playing = null;
            report(AdReport.Closed);
        });
    }
}
