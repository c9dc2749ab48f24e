/*
 * Draws its cell from the machine data, looked up anew by mIndex at each use, so it keeps no copy
 * of the ball. A refresh sets pictures and a resting animation; an arriving ball plays "hit",
 * whose end picks the animation that follows.
 */
namespace Themes.Cards;

/// <summary>A cell with a multiplier ball, a jackpot's flag, or that jackpot's ball.</summary>
public sealed class DedodOrarBingoItemUI : DaubCell
{
    /// <summary>By jackpot.</summary>
    public List<string> mBallTextureList = [], mJackpotTextureList = [];

    public DedodOrarMachineData mDedodOrarMachineData { get; set; } = null!;

    DedodOrarMachineData.BingoItemData? Ball => mDedodOrarMachineData.GetBingoItemDataByIndex(mIndex);

    /// <summary>
    /// The jackpot case comes first, so only balls without a jackpot take their colour from the
    /// multiplier. An index without a texture gives "", which hides the ball.
    /// </summary>
    public string BallPicture => Ball switch
    {
        null => "",
        { JackpotIndex: >= 0 and var jackpot } => mBallTextureList.ElementAtOrDefault(jackpot) ?? "",
        var plain => "DaubBall:" + DedodOrarMultiplierPanel.PaletteOf(plain.Multiplier),
    };

    public void RefreshDedodOrarBingoItemUI()
    {
        RefreshBingoItemUI();
        PlayAnimation(Ball == null ? "hide" : "idle");
    }

    public void OnBallArrived()
    {
        RefreshBingoItemUI();
        PlayAnimation("hit");
    }

    public void CheckPlayDisableAnimation()
    {
        if (Ball != null && !mDedodOrarMachineData.IsInWinLineBingoIndex(mIndex)) PlayAnimation("disable");
    }

    public void OnHitAnimationEnd()
    {
        // Another animation may have been triggered meanwhile; it must not be replaced.
        if (currentAniTrigger != "hit") return;
        PlayAnimation(!mDedodOrarMachineData.machineGameState.currentIsFreespin ? "idle"
            : mDedodOrarMachineData.IsInWinLineBingoIndex(mIndex) ? "win_idle" : "disable");
    }

    void RefreshBingoItemUI()
    {
        var jackpot = mDedodOrarMachineData.GetJackpotIndexByBingoIndex(mIndex);
        // The flag shows only while the cell is open; an index outside the list, such as -1,
        // prints none.
        Print(Ball == null ? mJackpotTextureList.ElementAtOrDefault(jackpot) ?? "" : "");
        ShowBall(BallPicture, Ball is { JackpotIndex: < 0 } plain ? $"X{plain.Multiplier}" : "");
    }
}
