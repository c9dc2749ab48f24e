/*
 * Starts the free spins and switches their two nodes. A first win and a further one both end in
 * OnFreespinStart, which hands the callback to the dialog. The nodes appear while that dialog is
 * set up and go after the base has ended the game.
 */
namespace Themes.Locks;

/// <summary>Five coins or more win them. More of them open the same dialog again.</summary>
public sealed class DadiVazazaFreespinGame : FreespinGame
{
    public const string OnShowFreespinPanelMsg = "OnShowFreespinPanelMsg";

    /// <summary>Shown while they run.</summary>
    public Node? mFreespin, mFreespinBG;

    public override void SendEnterGameMsg() => Stage.Bus.Send(OnShowFreespinPanelMsg, true);

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        machineController.CheckTriggerMachineStatusSettlement();
        this.After(0.5, () => OnFreespinStart(endCallback));
    }

    public override void showNextWinFreespin(GameCallback? endCallback) => OnFreespinStart(endCallback);

    public override void OnGameEnd()
    {
        base.OnGameEnd();
        Show(false);
    }

    void OnFreespinStart(GameCallback? callback)
    {
        var (data, round) = (machineController.machineData, State.totalSpinWithFreespin);
        this.After(1, () =>
        {
            // The spin count noted above must still hold, so a timer that fires during a later
            // spin doesn't stop its reels.
            if (round == State.totalSpinWithFreespin) Reels.Stop();
        });
        MachineDialogs.Open(machineController, nameof(FreespinStartDialog), this, dialog =>
        {
            Show(true);
            // Jackpot index 5 gives 10 - 5 = 5 coins; without a jackpot line the dialog's own text
            // stays.
            if (data.awardResult.GetJackpotWinAwardPayLine() is { } line)
                MonoFun.FindTextAndSetText(dialog.Node, "Animation/Dollar/Text",
                    $"{DadiVazazaMachineData.CoinsOf(line.jackpotIndex)}");
            MonoFun.FindTextAndSetText(dialog.Node, "Animation/Freespins/Text", $"{data.awardProcess.wfst}");
        }, callback);
    }

    void Show(bool shown)
    {
        Fade.Switch(mFreespin, shown);
        Fade.Switch(mFreespinBG, shown);
    }
}
