/*
 * Holds one target's prize and shows its state. The game calls OnEnterBonusGame to read the prize
 * of the symbol at this sibling index, OnEnterBonusGameEnd after the light show, and OnWin when
 * the ball has arrived. Extra shots reach the shot panel as a bus message, so the two need no
 * reference to each other.
 */
namespace Themes.Wheels.Redavaz100E;

/// <summary>A target of the pinball board; its place among its siblings is its number.</summary>
public class Redavaz100EBonusItemUI : PlayAnimatorMono
{
    [Child("Text")] Label text = null!;
    [Child("Jackpot")] Node mJackpotImage = null!;
    [Child("Shots")] Node mShotPanelObj = null!;

    public long mWinCoins { get; private set; }
    public int mAddPlayCount { get; private set; }
    public bool IsJackpotBall { get; private set; }

    public bool IsDownBallItem => Node.SiblingIndex >= Redavaz100EBonusData.FirstPocket;

    public void OnEnterBonusGame(MachineData data)
    {
        // With no symbol for this place, the prize, the flags and the looks stay as they were.
        if (Redavaz100EBonusData.GetBonusSymbolByIndex(data, Node.SiblingIndex) is not { } target) return;
        mWinCoins = data.BonusCoins(target.getFloatValue(ItemManager.TB, 0));
        (mAddPlayCount, IsJackpotBall) = (target.getIntValue("BonusTimes", 0), target.isJackpot);
        text.Text = IsJackpotBall ? "" : Utilities.AbbreviateNumber(mWinCoins);
        mJackpotImage.ActiveSelf = IsJackpotBall;
        mShotPanelObj.ActiveSelf = mAddPlayCount > 0;
        mShotPanelObj.Get<Label>("Text")!.Text = $"+{mAddPlayCount}";
        PlayAnimation("dark");
    }

    public void OnEnterBonusGameEnd() => PlayAnimation(IsDownBallItem ? "dark" : "bright");

    public void OnWin()
    {
        PlayAnimation("win");
        AudioEntity.Instance.PlayEffect("ball_end");
        if (mAddPlayCount > 0) Stage.Bus.Send(Redavaz100EBonusShotPanel.AddRedavaz100EBonusShotCountMsg, mAddPlayCount);
    }
}
