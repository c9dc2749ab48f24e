using System.Collections;

namespace Game.Account;

/// <summary>The player's timed advantages by key, as the "buff" section of replies has them.</summary>
public sealed partial class BuffDataManager : Manager
{
    public const string buff_Key = "buff", RefreshBuffMsg = "RefreshBuffMsg", TurboExpireMsg = "TurboExpireMsg",
    DoubleXpExpireMsg = "DoubleXpExpireMsg",
        LevelBlastExpireMsg = "LevelBlastExpireMsg", OneHRSpeedyExpireMsg = "OneHRSpeedyExpireMsg";

    readonly OrderedDictionary<string, BuffItem> mBuffNodeDict = [];

    BuffDataManager() => Run(TellEnds());

    public static BuffDataManager Instance => Singleton<BuffDataManager>.getInstance();

    public void OnSignupResponse(Dict? responseData)
    {
        mBuffNodeDict.Clear();
        RefreshBuffData(responseData, static (buff, data) => buff.RefreshSignupData(data));
    }

    public void OnUpdateResponse(Dict? responseData)
    {
        RefreshBuff(responseData);
        Stage.Current.Bus.Send(RefreshBuffMsg);
    }

    public void OnReceiveRewardResponse(Dict? responseData) => OnUpdateResponse(responseData);

    /// <summary>Buffs that the reply doesn't name stay as they are.</summary>
    public void RefreshBuff(Dict? responseData) =>
        RefreshBuffData(responseData, static (buff, data) => buff.RefreshData(data));

    /// <summary>Null unless it runs now.</summary>
    public BuffItem? GetBuffNodeByKey(string? key) =>
        GetBuffNodeByKeyNotCheck(key) is { } buff && buff.IsInBuffTime() ? buff : null;

    public BuffItem? GetBuffNodeByKeyNotCheck(string? key) =>
        string.IsNullOrEmpty(key) ? null : mBuffNodeDict.GetValueOrDefault(key);

    public bool CheckBuffExistByKey(string? key) => GetBuffNodeByKey(key) != null;

    /// <summary>A countdown has ended: asks the server what the player has now.</summary>
    public void OnBuffEndTime(string key)
    {
        if (GetBuffNodeByKeyNotCheck(key) is { } buff && buff.IsCanSendRequest()) new BuffRequest().Send();
    }

    /// <summary>The same, naming the buff.</summary>
    public void OnBuffEndTime2(string key)
    {
        if (GetBuffNodeByKeyNotCheck(key) is { } buff && buff.IsCanSendRequest()) new BuffRequest(key).Send();
    }

    /// <summary>What shows the buffs looks again when one has run out, as it does after a reply.</summary>
    IEnumerator TellEnds()
    {
        for (var ran = 0; ;)
        {
            yield return Wait.Seconds(1);
            var run = mBuffNodeDict.Values.Count(static buff => buff.IsInBuffTime());
            if (run < ran) Stage.Current.Bus.Send(RefreshBuffMsg);
            ran = run;
        }
    }

    static BuffItem CreateBuffItem(string strClassName)
    {
        var name = $"BuffData.{strClassName}BuffItem";
        return TypeUtil.IsRegistered(name) ? TypeUtil.GetInstanceByName<BuffItem>(name) : new BuffItem();
    }

    void RefreshBuffData(Dict? responseData, Action<BuffItem, Dict?> refreshCallbac)
    {
        foreach (var (key, value) in DictionaryUtil.GetDictionaryValue(responseData, buff_Key) ?? [])
        {
            if (!mBuffNodeDict.TryGetValue(key, out var buff)) mBuffNodeDict[key] = buff = CreateBuffItem(key);
            refreshCallbac(buff, value as Dict);
        }
    }
}
