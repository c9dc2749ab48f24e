/*
 * Fills one row from the manager when it is created, using the level number that must be set by
 * then. Its play button makes sure that the card is open, closes the list and then announces the
 * choice.
 */
namespace Events.Bingo;

/// <summary>One level of the list: done, in play or locked.</summary>
public sealed class BingoGameLevelAwardUI : PlayAnimatorMono
{
    [Child("CommonPanel_1/AwardPanel")] BingoGameLevelAwardPanel prize = null!;
    [Child("CommonPanel_1/BtnPlay")] Button play = null!;

    /// <summary>From 1.</summary>
    public int mLevelIndex;

    protected override void Created()
    {
        base.Created();
        var bingo = BingoGameManager.Instance;
        play.Clicked.Add(Play);
        // Levels count from 1, the prize list from 0.
        prize.RefreshUI(bingo.GetLevelAwardNodeListByIndex(mLevelIndex - 1, sort: false));
        Node.Write("LockPanel/Tip/Animation/Text", $"Finish level {mLevelIndex - 1} first");
        PlayAnimation(bingo.GetGameLevelAwardAniTriggerByIndex(mLevelIndex));
        if (mLevelIndex > bingo.GetLevelCount()) Node.ActiveSelf = false;
    }

    /// <summary>The card may lie open below the list already.</summary>
    void Play()
    {
        var opens = !DialogManager.IsOpen<BingoGameMainPanelDialog>();
        if (opens) BingoGameManager.Instance.OpenIndieGameMainPanelDialog();
        // A card opened just now gets 0.3 seconds to start listening, since it announces itself on
        // LevelChosen.
        Later.After(opens ? 0.3f : 0, static () =>
        {
            DialogManager.ForceClose<BingoGameLevelAwardDialog>();
            Stage.Current.Bus.Send(BingoMsg.LevelChosen);
        });
    }
}
