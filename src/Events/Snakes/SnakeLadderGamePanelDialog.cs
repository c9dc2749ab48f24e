/*
 * Hosts the board and keeps the player from acting during a roll. The roll panel's Rolling
 * callback blocks the screen, and the RollOver message, which follows failed rolls too, frees it.
 * After a success the manager's routine shows the dialogs that are due. The prize panel is redrawn
 * on messages, and IsBoardShowing tells the manager whether a piece can be shown moving.
 */
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The temple in the jungle, with the board on its wall.</summary>
public sealed class SnakeLadderGamePanelDialog : ShowingUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Temple.IsBoardShowing = true;
        Listen(SnakesMsg.Expired, ForceClose);
        Listen(SnakesMsg.CloseBoard, ForceClose);
        Listen(SnakesMsg.Addition, ShowPrize);
        Listen(SnakesMsg.Status, ShowPrize);
        Listen<bool>(SnakesMsg.RollOver, OnRollOver);
        Node.Get<SnakeLadderRollPanel>("Ledge/BtnRoll")!.Rolling = () => Block(true);
        Node.OnTap("Ledge/BtnBack", Temple.OpenIndieGameLevelDialog);
        CountdownText.Start(Node, "Top/Time/Text", Temple.GetExpireDateTime(), Temple.OpenExpireDialog,
            form: TimeForm.DaysUpper);
        SetMyBackGroundMusic(Temple.GetkGameMainBundleName(), "dice_background");
        ShowPrize();
        // Something may be due already, such as an award left from a roll that ended without the
        // board. It is then handled as if a roll had just succeeded, one second after opening.
        if (Temple.IsDialogDue)
        {
            Block(true);
            this.After(1, () => OnRollOver(true));
        }
    }

    protected override void Gone()
    {
        base.Gone();
        // Clearing this also ends the wait in ShowRoll, so a roll under way can settle without the
        // board.
        Session.Current.Find<SnakeLadderGameManager>()?.IsBoardShowing = false;
    }

    /// <summary>A bigger prize flies from its box to the level's prize.</summary>
    public void FlyAddition(Node box)
    {
        var flight = Node.Get<CommonBezierPathMove>("AdditionFly")!;
        flight.mFlyStartPos = box;
        flight.DoMissionStarFly(static () => Stage.Current.Bus.Send(SnakesMsg.Addition));
    }

    void OnRollOver(bool success)
    {
        Block(false);
        if (success) Run(Temple.CheckShowRollEndDialog());
    }

    void Block(bool blocked)
    {
        Node.Switch("Blocker", blocked);
        // One assignment serves both ways out: the close button and the response to the back
        // button go off and on together.
        Node.Switch("Top/BtnClose", bResponseBackButton = !blocked);
    }

    void ShowPrize()
    {
        Node.Write("TopPanel/Band/Text", $"LEVEL {Temple.mNowLevel} PRIZE");
        Node.Get<CommonAwardPanel>("TopPanel/AwardPanel")!.RefreshUI(Temple.GetNowLevelAwardListNode());
        Node.Write("TopPanel/Addition/Text", "+" + Utilities.TestPercentString(Temple.addition));
        Node.Switch("TopPanel/Addition", Temple.addition > 0);
    }
}
