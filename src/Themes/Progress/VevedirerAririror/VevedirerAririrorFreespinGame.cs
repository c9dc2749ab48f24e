/*
 * Runs free spins of both kinds, those of the map being told by a type of 3 or more. On entering
 * it notes type and frame width, plays map spins at the average bet of their stretch, swaps the
 * meter for the box value and lays the reels out anew. OnQuitGame takes back the panels, the frame
 * and the bet. Map spins have their own start and end dialogs, which list the buffs held.
 */
namespace Themes.Progress.VevedirerAririror;

/// <summary>
/// The box value takes the meter's place. The map's free spins have dialogs of their own, and a frame as wide as their
/// reels.
/// </summary>
public sealed class VevedirerAririrorFreespinGame : FreespinGame
{
    const int BaseReels = 5;

    public Node meterPanel = null!, symbolPanel = null!, frame = null!;

    /// <summary>
    /// The number of reels in the map's free spins, 3 to 5, noted on entering.
    /// </summary>
    int freespinType;
    float _width;

    VevedirerAririrorMachineData Data => (VevedirerAririrorMachineData)machineController.machineData;
    /// <summary>
    /// Read from the node just reached: node 3 lists two buffs, node 18 five. The map clears them
    /// when it moves on from a big node, so both dialogs must fill in before that.
    /// </summary>
    List<bool> Buffs => Data.Map.GetBuffList(Data.Map.GetDataNode());
    bool OfMap => freespinType >= 3;

    protected override string StartDialog => OfMap ? nameof(SuperFreespinStartDialog) : base.StartDialog;

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        // The width has to be noted before SetFreespinActive narrows the frame, as it is the
        // measure to which the frame returns.
        machineController.CheckTriggerMachineStatusSettlement();
        (freespinType, _width) = (Data.freespinType, frame.SizeDelta.X);
        if (OfMap) machineController.PlayAt(Data.Map.StretchBet);
        MonoFun.FindTextAndSetText(symbolPanel, "CoinsText", Utilities.AbbreviateNumberWithOneF(Data.BoxCoins));
        SetFreespinActive(false);
        machineController.RelayOut(Sets.SwitchFreespinData());
        showFirstWinFreespin(dialog =>
        {
            MonoFun.FindTextAndSetText(dialog.Node, "Animation/ContentPanel/CoinsText",
                Utilities.AbbreviateNumber(Data.BoxCoins));
            (dialog as SuperFreespinStartDialog)?.InitBuff(Buffs);
        }, () =>
        {
            ((VevedirerAririrorMachineController)machineController).GiftsAhead = OfMap && Data.AddBox();
            endCallback?.Invoke();
        });
    }

    public override void showNextWinFreespin(GameCallback? endCallback)
    {
        machineController.dontDelayEnterFeatureGame = true;
        base.showNextWinFreespin(endCallback);
    }

    public override void OnQuitGame()
    {
        // Uses the width noted on entering, so it relies on showFirstWinFreespin having run.
        SetFreespinActive(true);
        // Ends the play at the average bet and goes back to the one the player has chosen.
        if (OfMap) machineController.PlayAt(UserProfile.Instance.currentBetNumber);
        base.OnQuitGame();
    }

    public override void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction)
    {
        if (OfMap) this.After(Pause, () => ShowSuperEndDialog(changeUI, changeState, startAction));
        else base.ShowFreespinEndDialog(changeUI, changeState, startAction);
    }

    public override void PlayBigWinAnimation(GameCallback changeState) => base.PlayBigWinAnimation(() =>
    {
        if (OfMap) Stage.Bus.Send(VevedirerAririrorBaseGamePanel.OpenMapPanelMsg);
        changeState();
    });

    /// <summary>
    /// Start action and interface change run before the dialog opens, so it appears over the
    /// changed screen; the state changes only once it is closed.
    /// </summary>
    void ShowSuperEndDialog(GameCallback changeUI, GameCallback changeState, GameCallback startAction)
    {
        Stage.Bus.Send(SlotControllerConstants.OnBottomButtonActive, true);
        Sounds.StopAllAudio();
        startAction();
        changeUI();
        MachineDialogs.Open(machineController, nameof(SuperFreespinEndDialog), this, opened =>
        {
            var dialog = (SuperFreespinEndDialog)opened;
            dialog.SetFreespinNum(State.totalFreespinTime, (long)awardInfo.v, true);
            dialog.InitBuff(Buffs);
        }, changeState);
    }

    /// <param name="flag">True for the base game.</param>
    void SetFreespinActive(bool flag)
    {
        Fade.Switch(meterPanel, flag);
        Fade.Switch(symbolPanel, !flag);
        // Three reels get three fifths of the full width: 1000 becomes 600. Always reckoned from
        // the noted width, so repeated calls don't shrink the frame further.
        frame.SizeDelta = frame.SizeDelta with { X = flag || !OfMap ? _width : _width * freespinType / BaseReels };
        ((VevedirerAririrorReelAnimation)Reels).mExtraSpins?.HideAll();
    }
}
