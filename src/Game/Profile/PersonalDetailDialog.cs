using Game.Dialogs;
using Game.Features.Pieces;

namespace Game.Profile;

/// <summary>The player's own page. A tab of an event is there when the game has that event's screen.</summary>
public sealed class PersonalDetailDialog : UIDialog
{
    public const string PressMsg = "OnPersonalDetailBtnPressMsg", PuzzlesMsg = "OnUpdatePuzzlesMsg";

    public static void ShowTab(CommonBtnMessageType tab) => Stage.Current.Bus.Send(PressMsg, tab);

    public override void InitUI()
    {
        base.InitUI();
        Listen(PropItemBase.PersonalDialogClose, Close);
        MonoFun.LoadSceneObjectBypath("PersonalDetailPuzzlesPanel", Node.Find("ContentPanel/Puzzles"));
    }
}
