using Game.UI;

namespace Game.Actions;

/// <summary>Base of the credits.</summary>
public class AddAmount(Dict? para, Dict? log) : QMAction(para, log)
{
    public const string CollectBonus = "CollectBonus";

    public long count = DictionaryUtil.GetLongByKey(para, "Count");

    protected override void Do()
    {
        if (EventManager.Instance.TakeCredit(eventID)) Credit();
        onEnd();
    }

    protected virtual void Credit() { }

    /// <summary>Lets coins or gems fly from the object that was pressed, if one was.</summary>
    protected void Fly(PathType path)
    {
        var from = owner as Node ?? (owner as Component).Living()?.Node;
        if (from.Exists()) Stage.Current.Bus.Send(CollectBonus, from, path, 15);
    }
}

/// <summary>Credits coins.</summary>
public class AddCoin(Dict? para, Dict? log) : AddAmount(para, log)
{
    protected override void Credit()
    {
        try
        {
            var reason = Enum.Parse<AddCoinType>(DictionaryUtil.GetDictStringByKey(para, "AddCoinType", nameof(AddCoinType.activity)));
            UserProfile.Instance.IncreaseBalance(count, reason, eventID == "" ? [] : new Dict { ["EventID"] = eventID }, showWaitingDailog: true);
        }
        catch (Exception e)
        {
            para["errormessage"] = e.Message;
            CloudReport.LogError("AdCreateError", para);
        }
        Fly(PathType.Position);
    }
}

/// <summary>Credits gems.</summary>
public class AddGem(Dict? para, Dict? log) : AddAmount(para, log)
{
    protected override void Credit()
    {
        UserProfile.Instance.IncreaseGems(count, AddCoinType.activity, new Dict { ["EventID"] = eventID }, showWaitingDailog: true);
        Fly(PathType.GemPosition);
    }
}

/// <summary>Claims a list of awards, which the server credits.</summary>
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
        if (Enum.TryParse<AddCoinType>(DictionaryUtil.GetDictStringByKey(para, "AddCoinType", nameof(AddCoinType.activity)), out var reason))
        {
            var request = new WebRequestQMEvent().SetRequestCallBackWithOnEnd(mRequestCallBack).SetTringgerPoint("AddRewardByInbox")
                .SetEventGroupCallBack(mEventGroupEndCallBack);
            UserProfile.Instance.IncreaseBalance(count, reason, parameter, showWaitDialog, request);
        }
        if (count != 0) Fly(PathType.Position);
    }
}
