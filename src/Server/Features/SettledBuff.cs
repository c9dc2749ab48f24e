namespace Server.Features;

/// <summary>A buff that counts while it runs and pays when it is over, whichever request notices that first.</summary>
public abstract class SettledBuff(string key) : Feature(key)
{
    /// <summary>The client shows such a reward before the next spin, or when one of those that wait is due.</summary>
    public const string Due = "EnterApp,BackLobby,PayoutDue";

    /// <summary>Lasts longer than the buff's own record, which is swept away a day after its end.</summary>
    protected Dict State(Call call) => call.Player.Part(Key);

    /// <summary>Takes an award of the feature's kind.</summary>
    protected abstract void Give(Call call, double minutes, Dict award);

    /// <summary>Offers the payout if its time has come.</summary>
    protected abstract void Settle(Call call);

    protected abstract void Count(Call call, Spin spin);

    /// <summary>Makes the buff's record from the state.</summary>
    protected abstract void Tell(Call call);

    /// <summary>Replaces what a buff's record says.</summary>
    public static void Tell(Call call, string buff, long end, Dict extraData, double count = 1)
    {
        var buffs = call.Player.Part("buff");
        var record = DictionaryUtil.GetDictionaryValue(buffs, buff) ?? (Dict)(buffs[buff] = new Dict())!;
        (record["Type"], record["Count"], record["ExtraData"]) = (buff, count, extraData);
        record["EndTime"] = end;
        Buffs.Send(call, buff);
    }

    public override void OnAdded() => Awards.Add(Key, (call, minutes, award) =>
    {
        OnBuffsAsked(call);
        Give(call, minutes, award);
    });

    public override void OnSignup(Call call)
    {
        OnBuffsAsked(call);
        if (Begun(call)) Tell(call);
    }

    public override void OnBuffsAsked(Call call)
    {
        if (Begun(call)) Settle(call);
    }

    public override void OnSpin(Call call, Spin spin)
    {
        OnBuffsAsked(call);
        if (Begun(call)) Count(call, spin);
    }

    protected bool Begun(Call call) => call.Player.State.GetValueOrDefault(Key) is Dict { Count: > 0 };
}
