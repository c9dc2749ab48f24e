using System.Collections;
using Game.Lobby;

namespace Events.HatCarnival;

/// <summary>
/// Hats that other features bring fill a booth. Its steps, known by their number of hats, have a free reward and one
/// on a track that is bought.
/// </summary>
public sealed class HatCarnivalManager : IndieGame_2021
{
    public const string MainCloseMsg = "OnHatCarnivalMainCloseMsg", CompleteMsg = "OnHatCarnivalCompleteMsg",
        UnlockMsg = "OnUnlockHatCarnivalMsg", CollectMsg = "OnCollectRewardMsg", ScoreMsg = "OnRefreshScoreMsg";

    public const string Free = "fReward", Pay = "pReward";
    const string Entry = "MachineLeftButton888HatCarnival";

    public int mScoreLimit, mHatScore;

    /// <summary>Hats that the score dialog hasn't shown yet.</summary>
    public int mAddScore;

    /// <summary>The paid track is unlocked.</summary>
    public bool mIsPay;

    List<Dict> mRewardList = [];
    List<int> mFreeRewardList = [], mPayRewardList = [];

    HatCarnivalManager() { }

    public static HatCarnivalManager Instance => Singleton<HatCarnivalManager>.getInstance();

    /// <summary>The package that unlocks the paid track.</summary>
    public Sku? Sku =>
        PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", GetIndieGame_Key(), "Sku"));

    public override string GetIndieGame_Key() => "HatCarnival";

    public override void InitIndieGameServerData(Dict section)
    {
        mRewardList = [.. DictionaryUtil.GetListValue(section, "HatCarnivalRewardList")?.OfType<Dict>()
            ?? throw new FormatException("The carnival has no steps.")];
        mScoreLimit = DictionaryUtil.GetIntByKey(section, "scoreLimit", mScoreLimit);
    }

    public override void RefreshIndieGameServerData(Dict section)
    {
        // Taken out, since one reply may come by here on two ways.
        if (section.Remove("addHat", out var added)) mAddScore += Utilities.CastValueInt(added);
        mHatScore = Math.Min(mScoreLimit, DictionaryUtil.GetIntByKey(section, "hat", mHatScore));
        mFreeRewardList = Scores(Free) ?? mFreeRewardList;
        mPayRewardList = Scores(Pay) ?? mPayRewardList;
        var wasPaid = mIsPay;
        mIsPay = DictionaryUtil.GetBoolByKey(section, "isPayed", mIsPay);
        Stage.Current.Bus.Send(ScoreMsg);
        if (mIsPay && !wasPaid) Stage.Current.Bus.Send(UnlockMsg);

        List<int>? Scores(string track) =>
            DictionaryUtil.GetListValue(section, track)?.ConvertAll(static score => Utilities.CastValueInt(score));
    }

    public override void OnSignupResponse(Dict? reply)
    {
        base.OnSignupResponse(reply);
        if (IsUnlock) RetireIfComplete();
    }

    public override void OnSpinResponse(Dict? reply) => OnGetScoreResponse(reply);
    public override void OnDealResponse(Dict? reply) => OnGetScoreResponse(reply);

    public void OnGetScoreResponse(Dict? reply)
    {
        if (GetIndieGameDict(reply) is { } section && section.ContainsKey("hat")) RefreshIndieGameServerData(section);
    }

    public void ResetAddScore() => mAddScore = 0;
    public bool CanOpenGetScoreDialog() => IsUnlock && mAddScore > 0 && IsRunning;
    public float GetScoreProgress() => (float)mHatScore / Math.Max(1, mScoreLimit);
    public string GetScoreProgressText() => $"{mHatScore}/{mScoreLimit}";

    public int GetScoreByIndex(int index) => DictionaryUtil.GetIntByKey(mRewardList.ElementAtOrDefault(index), "score");
    public bool CheckFreeRewardStatusByIndex(int index) => mFreeRewardList.Contains(GetScoreByIndex(index));
    public bool CheckPayRewardStatusByIndex(int index) => mPayRewardList.Contains(GetScoreByIndex(index));

    /// <summary>The rewards of some steps on one track, step after step.</summary>
    public List<AwardNode> GetRewards(string track, params IEnumerable<int> steps) => [.. steps.SelectMany(index =>
        AwardNodeManager.RewardObjectListToAwardNode(DictionaryUtil.GetListValue(mRewardList.ElementAtOrDefault(index),
            track)))];

    /// <summary>
    /// The steps that are reached and not collected on a track, also those that the hats have jumped over.
    /// </summary>
    public List<int> GetDueSteps(string track) => [.. Enumerable.Range(0, mRewardList.Count).Where(index =>
        GetScoreByIndex(index) <= mHatScore
        && !(track == Free ? CheckFreeRewardStatusByIndex(index) : CheckPayRewardStatusByIndex(index)))];

    public bool CheckNowCollectReward() => GetDueSteps(Free).Count > 0 || mIsPay && GetDueSteps(Pay).Count > 0;

    public bool CheckHatCarnivalComplete() => Enumerable.Range(0, mRewardList.Count)
        .All(index => CheckFreeRewardStatusByIndex(index) && CheckPayRewardStatusByIndex(index));

    /// <summary>Claims what is due on the tracks; the booth then ticks it off and closes.</summary>
    /// <param name="after">Called when all that it has brought has been shown.</param>
    public bool Collect(string[] tracks, Action paid, Action failed, Action? after)
    {
        var ask = new Dict();
        foreach (var track in tracks)
            if (GetDueSteps(track) is [_, ..] due) ask[track] =
                due.ConvertAll(index => (object?)GetScoreByIndex(index));
        return Claim(ask, reply =>
        {
            OnGetScoreResponse(reply);
            paid();
            Run(AfterCollect(reply, after));
        }, failed);
    }

    IEnumerator AfterCollect(Dict reply, Action? after)
    {
        yield return Wait.Seconds(0.5);
        Stage.Current.Bus.Send(CollectMsg);
        yield return Wait.Seconds(1);
        Stage.Current.Bus.Send(MainCloseMsg);
        RetireIfComplete();
        Rewards.HandOver(reply, "OnCollectHatCarnivalReweard", () => SlotEventPoint.OnCheckNewCardPackage(after));
    }

    void RetireIfComplete()
    {
        if (!CheckHatCarnivalComplete()) return;
        Stage.Current.Bus.Send(CompleteMsg);
        LobbyCarouselAdsMgr.Instance.RemoveCarouselAdEventList("HatCarnivalAd");
        PendantManager.Instance.RemoveReplacePendantItemDict(Entry);
        Stage.Current.Bus.Send(PendantManager.RefreshMyParentPendantMsg, Entry);
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenMainDialog(CanOpenGetScoreDialog(), callback);

    /// <param name="isScoreAward">The new hats are shown and hung up first.</param>
    void OpenMainDialog(bool isScoreAward, Action? callBack) =>
        OpenDialog(nameof(HatCarnivalMainDialog), callBack,
        init: dialog => ((HatCarnivalMainDialog)dialog).Begin(isScoreAward));

    /// <summary>Shows hats that the player hasn't seen yet, if there are any, and then goes on.</summary>
    public void ShowNewHats(Action next)
    {
        if (CanOpenGetScoreDialog()) OpenMainDialog(true, next);
        else next();
    }

    public void OpenScoreDialog(Action? callBack) =>
        OpenDialog(nameof(HatCarnivalScoreDialog), callBack, part: "Score");
    public void OpenFreeRewardDialog() => OpenDialog(nameof(HatCarnivalFreeRewardDialog), part: "Reward");

    /// <param name="after">Called when the rewards have been collected and shown, or were left.</param>
    public void OpenRewardDialog(Action? after = null)
    {
        // The booth opens it by itself too, and may have been quicker than the purchase that waits for it.
        if (DialogManager.Find(nameof(HatCarnivalRewardDialog)) is not HatCarnivalRewardDialog open)
            OpenDialog(nameof(HatCarnivalRewardDialog), part: "Reward",
                init: dialog => ((HatCarnivalRewardDialog)dialog).SetOnCollectCallBack(after));
        else if (after != null) open.SetOnCollectCallBack(after);
    }
}
