using Game.Bonuses;

namespace Events.Medals.Bonus;

/// <summary>Invites to the picks of a won medal. The hats that it has brought follow in their own turn.</summary>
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
            if (accepted) MedalManager.Instance.OpenMedalBonusGameDialog(Neighbours.AnnounceNewHats);
            else Neighbours.AnnounceNewHats();
        });
    }
}
