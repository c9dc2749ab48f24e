/*
 * Runs the free spins whose count and multiplier table the player picks in
 * DiDad88FreespinStartDialog. The dialog calls Selected, which hands the choice to the machine
 * data and keeps its label for the dialogs of later retriggers.
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>The player chooses between many spins and high multipliers.</summary>
public class DiDad88Freespin : FreespinGame
{
    const string Panel = "Animation/ContentPanel";
    static readonly string[] Labels = ["3X", "5X", "8X"];

    /// <summary>The pearl that shows the multiplier.</summary>
    public Animator? gZiAni;

    string selectedValue = "";

    DiDad88MachineData Data => (DiDad88MachineData)machineController.machineData;

    protected override string StartDialog => nameof(DiDad88FreespinStartDialog);

    public void Selected(int value)
    {
        // The value is 0 to 2 and picks both label and table: 1 gives "5X", and a retrigger then
        // shows "5X-88X".
        selectedValue = Labels[value];
        Data.OnSelected(value);
        // Must follow OnSelected, which adds the chosen spins to the state.
        State.RefreshFreespinTimes();
    }

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        // An empty label means that nothing is chosen yet; a label left from an earlier run would
        // keep the fallback below from granting spins.
        selectedValue = "";
        showFirstWinFreespin(dialog => (dialog as DiDad88FreespinStartDialog)?.Offer(Data.SpinsOf, Selected), () =>
        {
            // However the dialog went, the run has its spins.
            if (selectedValue == "") Selected(0);
            endCallback?.Invoke();
        });
    }

    public override void OnEnterGame()
    {
        base.OnEnterGame();
        machineController.dontDelayEnterFeatureGame = true;
    }

    public override void showNextWinFreespin(GameCallback? endCallback)
    {
        this.After(1, Reels.Stop);
        MachineDialogs.Open(machineController, nameof(FreespinAppendDialog), this, dialog =>
        {
            machineController.dontDelayEnterFeatureGame = true;
            (dialog as IFreespinDialog)?.SetFreespinNum(Data.awardProcess.wfst);
            MonoFun.FindTextAndSetText(dialog.Node, Panel + "/Line", $"{selectedValue}-88X");
            MachineDialogs.CloseAfter(dialog, 2);
        }, endCallback);
    }

    public override void OnQuitGame()
    {
        gZiAni?.Trigger("idle");
        base.OnQuitGame();
    }
}
