namespace Server.Features;

/// <summary>A buff that counts while it runs and pays when it is over, whichever request notices that first.</summary>
public abstract class SettledBuff(string key) : Feature(key)
{
    /// <summary>The client shows such a reward at its start, or as soon as it disturbs nothing.</summary>
    public const string Due = "EnterApp,PayoutDue";

    /// <summary>Lasts longer than the buff's own record, which is swept away a day after its end.</summary>
    protected Dict State(Call call) => call.Player.Part(Key);

    /// <summary>Takes an award of the feature's kind.</summary>
    protected abstract void Give(Call call, double minutes, Dict award);

    /// <summary>Offers the payout if its time has come.</summary>
    protected abstract void Settle(Call call);

    protected abstract void Count(Call call, Spin spin);

    /// <summary>Replaces a buff's record.</summary>
    public static void Tell(Call call, string buff, long end, Dict extraData, double count = 1)
    {
        Buffs.Set(call, buff, new Dict { ["Type"] = buff, ["Count"] = count, ["EndTime"] = end,
            ["ExtraData"] = extraData });
    }

    /// <summary>The client's clock may be a little ahead when it asks.</summary>
    protected bool IsOver(Call call, long end) => end <= call.Now + 2000 || !Buffs.Lasts(call, Key, end);

    public override void OnAdded() => Awards.Add(Key, (call, minutes, award) =>
    {
        OnBuffsAsked(call);
        Give(call, minutes, award);
    });

    public override void OnSignup(Call call) => OnBuffsAsked(call);

    public override void OnBuffsAsked(Call call)
    {
        if (Begun(call)) Settle(call);
    }

    public override void OnSpin(Call call, Spin spin)
    {
        OnBuffsAsked(call);
        if (Begun(call)) Count(call, spin);
    }

    /// <summary>A clock that is behind for once ends nothing that is still to come: until then it rests.</summary>
    protected bool Begun(Call call) => call.Player.State.GetValueOrDefault(Key) is Dict { Count: > 0 }
        && (Buffs.ToldAt(call, Key) <= call.Now || !Days.ArePutBack(call));
}
