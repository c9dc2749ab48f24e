using Game.Bonuses;

namespace Events.Medals.Bonus;

/// <summary>Invites to the picks of a won medal. New hats show once: after the game, or when it is declined.</summary>
public sealed class MedalPlayBonusGameDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var accepted = false;
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            accepted = true;
            Close();
        }, repeat: false);
        AddCloseOnClick(() =>
        {
            if (accepted) MedalManager.Instance.OpenMedalBonusGameDialog(ShowHats);
            else ShowHats();
        });
    }

    static void ShowHats() => Neighbours.ShowNewHats(static () => { });
}
