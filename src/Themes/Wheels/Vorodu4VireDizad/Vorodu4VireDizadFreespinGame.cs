namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>
/// The stages change behind the dialogs: to one machine on all four, or the large one alone, and back.
/// </summary>
public class Vorodu4VireDizadFreespinGame : FreespinGame
{
    Vorodu4VireDizadMachineController Club => (Vorodu4VireDizadMachineController)machineController;

    public override void showFirstWinFreespin(GameCallback? endCallback)
    {
        var changed = false;
        Club.Group.OnFreespinStart();
        showFirstWinFreespin(dialog =>
        {
            if (Club.Group.IsSolo)
                MonoFun.SetText_text(dialog.Node.Get<Label>("Animation/ContentPanel/Title"), "SUPER SPINS!");
        }, () =>
        {
            Change();
            endCallback?.Invoke();
        });
        // The dialog has covered them by then; a player who closes it sooner must not spin on the old ones.
        this.After(0.35, Change);

        void Change()
        {
            if (changed) return;
            changed = true;
            Club.ShowStages();
        }
    }

    public override void OnQuitGame()
    {
        Club.Group.OnFreespinEnd();
        Club.ShowStages();
    }
}
