namespace Game.Actions;

/// <summary>
/// Claims a list of awards, which the server credits. Its coins and gems come with the answer, and fly then from the
/// button that is the owner. Whoever names none lets them fly himself.
/// </summary>
public class AddRewards(Dict? para, Dict? log) : AddAmount(para, log)
{
    public List<object?> reward = DictionaryUtil.GetListValue(para, "Reward") ?? [];
    public bool showWaitDialog = true;
    public Dict parameter = [];
    Action<Dict?, bool>? mRequestCallBack;
    Action<QMEventGroup>? mEventGroupEndCallBack;

    /// <summary>Takes the reply and whether the claim succeeded.</summary>
    public virtual void SetRequestCallBack(Action<Dict?, bool>? callback) => mRequestCallBack = callback;

    /// <summary>Called when all that the claim has brought has been shown.</summary>
    public virtual void SetEventGroupCallBack(Action<QMEventGroup>? callback) => mEventGroupEndCallBack = callback;

    protected override void Credit()
    {
        parameter["EventID"] = eventID;
        parameter["reward"] = reward;
        if (Enum.TryParse<AddCoinType>(DictionaryUtil.GetDictStringByKey(para, "AddCoinType",
            nameof(AddCoinType.activity)), out var reason))
        {
            var request = new WebRequestQMEvent().SetRequestCallBackWithOnEnd(Answered)
                .SetTringgerPoint("AddRewardByInbox")
                .SetEventGroupCallBack(mEventGroupEndCallBack);
            UserProfile.Instance.IncreaseBalance(count, reason, parameter, showWaitDialog, request);
        }
        if (count != 0) Fly(PathType.Position);
    }

    void Answered(Dict? reply, bool success)
    {
        if (success) ShowReward();
        mRequestCallBack?.Invoke(reply, success);
    }

    /// <summary>What flies is counted as it lands, whoever has let it fly.</summary>
    void ShowReward()
    {
        var kinds = reward.ConvertAll(static award => DictionaryUtil.GetDictStringByKey(award as Dict, "Type"));
        if (kinds.Exists(CoinAwards.Has) && (count != 0 || !Fly(PathType.Position)))
            FlyAnimation.WhenLanded(static () => UserProfile.Instance.JustSendMessage());
        if (kinds.Contains("Gems") && !Fly(PathType.GemPosition))
            FlyAnimation.WhenLanded(UserProfile.Instance.JustSendMessageGems);
    }
}
