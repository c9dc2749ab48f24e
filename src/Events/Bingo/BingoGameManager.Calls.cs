using System.Collections;
using Events.Album;
using Game.Slots.Runtime;

namespace Events.Bingo;

public sealed partial class BingoGameManager
{
    List<int> mAwardNumList = [];

    /// <summary>The last number, and what it has finished.</summary>
    public int mNewNum;
    public bool mSwitchCard, mSwitchLevel, mSwitchRound;

    /// <summary>Whether a number lies on a full line of the card just finished.</summary>
    public bool IsNumInAwardLine(int num) => mAwardNumList.Contains(num);

    /// <summary>
    /// Spends a ball on a number that the server draws. False without a ball, and while a number is being shown.
    /// </summary>
    public bool DoPlay() => PlayCard(Call(BingoMsg.Called) with
    {
        Settle = success =>
        {
            if (!success) Bus.Send(BingoMsg.CallFailed);
        },
    });

    /// <summary>
    /// Spends a wild ball on a number of the player's choice. When it can't be tried, nobody is called.
    /// </summary>
    public bool DoRequestWildNum(int myNum, Action<bool> done) => mWildBall > 0
        && Play(Call(BingoMsg.WildMarked, () => done(true)) with
    {
        Ask = new() { ["NewNum"] = myNum },
        Spend = () => SetWildBalls(mWildBall - 1),
        GiveBack = () => SetWildBalls(mWildBall + 1),
        Settle = success =>
        {
            if (!success) done(false);
        },
    });

    /// <summary>Shows the dash once, when its goal has just been reached, over the card.</summary>
    public void CheckShowDashDialog()
    {
        if (IsPlaying && Dash.JustReached()) OpenDialog("BingoGameDashDialog", part: "Dash");
    }

    static bool IsPlaying => DialogManager.IsOpen<BingoGameMainPanelDialog>();

    /// <summary>The last call leads here by itself, but who has tapped on or left has no need of it.</summary>
    public void CheckNoBingoBall()
    {
        if (!HasGameCard() && DialogManager.Top is BingoGameMainPanelDialog { MUIDisplayState: UIDisplayState.Normal })
            OpenDialog("BingoGameBuffDialog", part: "Buff");
    }

    Move Call(string announce, Action? taken = null) => new()
    {
        Check = IsNextCall,
        Take = (reply, section) =>
        {
            OnDoPlaySuccess(reply, section);
            Bus.Send(announce, mNewNum);
            taken?.Invoke();
        },
        Show = (_, section) => ShowCall(section),
    };

    bool IsNextCall(Dict section)
    {
        if (DictionaryUtil.GetIntByKey(section, "collectedCount") == mCollectedNumList.Count + 1) return true;
        CloudReport.LogCodeException("BingoCollectError");
        return false;
    }

    void OnDoPlaySuccess(Dict reply, Dict section)
    {
        LevelIndex = DictionaryUtil.GetIntByKey(section, "LevelIndex", LevelIndex);
        Rewards.HandOver(reply);
        ReadHeld(section);
        mNewNum = DictionaryUtil.GetIntByKey(section, "NewNum");
        if (IsBall(mNewNum)) mCollectedNumList.Add(mNewNum);
        mSwitchCard = DictionaryUtil.GetBoolByKey(section, "SwitchCard");
        mSwitchLevel = DictionaryUtil.GetBoolByKey(section, "SwitchLevel");
        mSwitchRound = DictionaryUtil.GetBoolByKey(section, "SwitchRound");
    }

    /// <summary>
    /// The move lasts until the next card lies there: a call before that would be counted on the old one.
    /// </summary>
    IEnumerator ShowCall(Dict section)
    {
        // The booster that made it a chest may end meanwhile.
        var chest = CheckIsNumWithBonus(mNewNum);
        yield return Wait.Seconds(1.2f);
        if (chest)
        {
            yield return Wait.Seconds(1.3f);
            yield return Wait.Until(BetweenSpins.Over<BingoGameMainPanelDialog>());
            yield return Rewards.RunPoint("DoNow");
        }
        Bus.Send(BingoMsg.Balls);
        Bus.Send(BingoMsg.StepEnded, mSwitchCard);
        if (!mSwitchCard)
        {
            CheckShowDashDialog();
            yield break;
        }
        mAwardNumList = Numbers(section, section.ContainsKey("awardNumList") ? "awardNumList" : "awardNum");
        yield return Wait.Seconds(0.7f);
        Bus.Send(BingoMsg.CardFinished);
        yield return Wait.Seconds(2.5f);
        RefreshIndieGameServerData(section);
        Bus.Send(BingoMsg.NextCard);
        if (!mSwitchLevel) yield break;
        yield return Wait.Seconds(0.4f);
        // Who has left the card gets the prize when he rests, and finds the next level when he comes back.
        yield return Wait.Until(BetweenSpins.Over<BingoGameMainPanelDialog>());
        yield return Rewards.RunPoint("BingoGameLevelEnd");
        // Some levels' prizes hold cards.
        yield return Rewards.RunPoint(BrixaCardGameManager.PackPoint);
        // He may have opened the list himself meanwhile.
        if (!IsPlaying || DialogManager.IsOpen<BingoGameLevelAwardDialog>()) yield break;
        // A frame after the list has closed, when its turn has ended too.
        OpenLevels(_ => Later.After(Clock.Step, CheckShowDashDialog));
    }
}
