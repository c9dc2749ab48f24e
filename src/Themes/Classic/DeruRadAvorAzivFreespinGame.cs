/*
 * Leads a free spin run through its announcement, its retriggers and its end, swapping the top
 * panel for one with the multiplier. The multiplier itself is worked out in
 * DeruRadAvorAzivMachineData; here it is read and turned into animator triggers such as "3X".
 * ShowMachineFreespinPanelMsg tells DeruRadAvorAzivFreespinPanel when to come in and go out.
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>Shows the run's multiplier in place of the pays, and raises it when a better one is won.</summary>
public class DeruRadAvorAzivFreespinGame : FreespinGame
{
    // The drums announce the run: with one row of signs, then with three.
    static readonly List<List<int>> symbolList = [[-1, -1, 2, -1, -1], [-1, -1, 0, -1, -1], [-1, -1, 2, -1, -1]];
    static readonly List<List<int>> symbolList2 = [[-1, 2, 2, 2, -1], [-1, 0, 0, 0, -1], [-1, 2, 2, 2, -1]];

    public Node? topPanel, freespinPanel, freespinMultiplerPanel;
    public Animator? mFreespinBG, mFreespinMultipler;
    public DeruRadAvorAzivRefreshMultipler? mRefreshMultipler;
    public DeruRadAvorAzivMultiplerPanel? mFreeSpinMultiplerPanel;

    int lastMultipler;

    int Multiplier => ((DeruRadAvorAzivMachineData)machineController.machineData).mFreespinMutipler;

    /// <summary>The machine's own panel counts them, from the first announcement on.</summary>
    public override void SendEnterGameMsg() { }

    public override void OnEnterGame()
    {
        // The first retrigger is compared with this value, so it has to be the multiplier that the
        // run starts with.
        lastMultipler = Multiplier;
        base.OnEnterGame();
    }

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        Fade.In(freespinMultiplerPanel);
        showFirstWinFreespin(dialog =>
        {
            ShowMultiplier();
            Fade.Out(topPanel);
            MonoFun.FindSceneObjectAndSetActive(dialog.Node, $"Animation/ContentPanel/MultiplerPanel/{Multiplier}X",
                true);
        }, () =>
        {
            Reels.Stop();
            machineController.ChangeSymbols(symbolList);
            MonoFun.SetSceneObject_Active(freespinPanel, true);
            State.RefreshFreespinTimes();
            Stage.Bus.Send(SlotControllerConstants.ShowMachineFreespinPanelMsg, true);
            // The caller goes on only after these two seconds, when the second row pattern has
            // replaced the first.
            this.After(2, () =>
            {
                machineController.ChangeSymbols(symbolList2);
                Fade.Out(freespinPanel);
                endCallback?.Invoke();
            });
        });
    }

    public override void showNextWinFreespin(GameCallback? endCallback) => base.showNextWinFreespin(() =>
    {
        // Within a run the machine data keeps the higher multiplier, so a difference means a rise:
        // at 3, a new 2 leaves 3 and nothing flashes, while a new 5 gives 5.
        var raised = Multiplier != lastMultipler;
        lastMultipler = Multiplier;
        if (raised)
            mRefreshMultipler?.PlayRefreshAnimation(() =>
            {
                // The number changes when the flash's clip calls back, so the switch is hidden
                // behind it.
                ShowMultiplier();
                mFreeSpinMultiplerPanel?.PlayRefreshAnimation();
            });
        // Leaves a second for the flash when there is one; this timer doesn't wait for the clip's
        // callback.
        this.After(raised ? 1 : 0, () => endCallback?.Invoke());
    });

    public override void ShowFreespinEndDialog(GameCallback changeUI, GameCallback changeState,
        GameCallback startAction) => base.ShowFreespinEndDialog(changeUI, changeState, () =>
    {
        Fade.In(topPanel);
        Fade.Out(freespinMultiplerPanel);
        mFreespinBG?.Trigger("off");
        startAction();
        Stage.Bus.Send(SlotControllerConstants.ShowMachineFreespinPanelMsg, false);
    });

    void ShowMultiplier()
    {
        mFreespinMultipler?.Trigger($"{Multiplier}X");
        mFreespinBG?.Trigger($"{Multiplier}X");
    }
}
