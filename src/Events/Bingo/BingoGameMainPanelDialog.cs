/*
 * Shows the level's prize, the countdown and the way back to the list of levels, and announces
 * each card with a mask animation. NextCard refreshes the prize and starts the announcement within
 * a level; after a finished level LevelChosen starts it instead. Each announcement ends with a
 * check for a player without balls.
 */
using Engine.Animation;

namespace Events.Bingo;

/// <summary>The pier with the card. Its pieces follow the manager by themselves.</summary>
public sealed class BingoGameMainPanelDialog : GravityOverrideUIDialog
{
    [Child("TopPanel/AwardPanel")] BingoGameLevelAwardPanel prize = null!;
    [Child("TopPanel/Level")] Label level = null!;
    [Child("TopPanel/BtnBack")] Button back = null!;
    [Child("ContentPanel/LevelMaskPanel")] Animator mLevelmaskAnimator = null!;
    [Child("ContentPanel/LevelMaskPanel/Text")] Label cardName = null!;

    static BingoGameManager Bingo => BingoGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Listen(BingoMsg.NextCard, SwitchBingGameCardMsg);
        Listen(BingoMsg.LevelChosen, AnnounceCard);
        SetNewGravity();
        LastCall.CountDown(this, Bingo.GetExpireDateTime(), "End In {0}", TimeForm.DaysUpper);
        back.Clicked.Add(() => Bingo.OpenLevels());
        ShowPrize();
        SetMyBackGroundMusic(Bingo.GetkGameMainBundleName(), "background");
    }

    void ShowPrize()
    {
        level.Text = $"LEVEL {Bingo.LevelIndex} PRIZE";
        prize.RefreshUI(Bingo.GetLevelAwardNodeListByIndex(Bingo.LevelIndex - 1, sort: false));
    }

    /// <summary>After a level the list of levels comes first, and its button announces the card.</summary>
    void SwitchBingGameCardMsg()
    {
        // The level may have moved on with the new card, so its number and prize are read again.
        ShowPrize();
        if (!Bingo.mSwitchLevel) AnnounceCard();
    }

    void AnnounceCard() => this.After(0.2f, SetLevelMaskAnimatorIn);

    void SetLevelMaskAnimatorIn()
    {
        // The text is read when the mask comes in, not when the message arrived, so it names the
        // card then in play.
        cardName.Text = $"LEVEL {Bingo.LevelIndex} - CARD {Bingo.GetCurrentLevelGameCardProgressText()}";
        mLevelmaskAnimator.Trigger("in");
        // The manager looks again after this wait, and offers boosters only if there is still no
        // ball and this dialog is on top in its normal state.
        this.After(1.5f, Bingo.CheckNoBingoBall);
    }
}
