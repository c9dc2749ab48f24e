namespace Events.Bingo;

/// <summary>Arms a wild ball, or offers some. It shows while the wild balls' event runs.</summary>
public sealed class BingoGameWildPanel : PlayAnimatorMono
{
    [Child("Animation/TipPanel")] BingoGameWildTipPanel mBingoGameWildTipPanel = null!;
    [Child("Animation/BtnInfo")] Button info = null!;
    [Child("Animation/BtnStart")] Button start = null!;

    static BingoGameManager Bingo => BingoGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Refresh();
        info.Clicked.Add(mBingoGameWildTipPanel.CheckShowPanel);
        start.Clicked.Add(Arm);
        if (Bingo.mWildBallEvent is { } wild)
            CountdownText.Start(Node, "Animation/ExpireText", wild.EndDateTime, () => PlayAnimation("hide"));
        // Like the play button it is off until the call has been shown.
        Listen<int>(BingoMsg.Called, _ => PlayAnimation(Bingo.ShowWildBallUI ? "disable" : "hide"));
        Listen<bool>(BingoMsg.StepEnded, switched =>
        {
            if (!switched) Refresh();
        });
        Listen<int>(BingoMsg.WildUsed, number =>
        {
            mBingoGameWildTipPanel.OnCloseAniTipButtonClick();
            if (number == 0) AddDelayAction(1, Refresh);
        });
        Listen(BingoMsg.CardFinished, () => AddDelayAction(4.7f, Refresh));
    }

    void Refresh() => PlayAnimation(Bingo.ShowWildBallUI ? "idle" : "hide");

    void Arm()
    {
        if (currentAniTrigger != "idle" || Bingo.IsRequesting) return;
        if (Bingo.GetWildBall() < 1)
        {
            Bingo.OpenDialog("BingoGameWildDialog", part: "Wild");
            return;
        }
        Stage.Bus.Send(BingoMsg.WildArmed);
        PlayAnimation("disable");
        // No ball can be called until a number is chosen.
        mBingoGameWildTipPanel.OnOpenAniTipButtonClick();
    }
}
