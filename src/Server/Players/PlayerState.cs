namespace Server.Players;

/// <summary>
/// One player as the server keeps it: a tree with the record that clients get ("player"), their values of the section
/// "GroupConfig" ("group") and a part for each feature.
/// </summary>
public sealed class PlayerState(string uid, Dict state)
{
    /// <summary>
    /// No balance grows beyond this, and no request names more than a thousandth of it: sums of them can't wrap.
    /// </summary>
    public const long MostCoins = 1_000_000_000_000_000_000, MostAtOnce = MostCoins / 1000;

    public string Uid => uid;
    public Dict State => state;

    /// <summary>The record that goes to the client, member by member.</summary>
    public Dict Record { get; } = Part(state, "player");

    /// <summary>
    /// Values that override the configuration's "GroupConfig" for this player. Change them with
    /// <see cref="Requests.Call.SetGroup"/>.
    /// </summary>
    public Dict Group { get; } = Part(state, "group");

    public int Sid => DictionaryUtil.GetIntByKey(Record, "sid");

    public long Coins
    {
        get => DictionaryUtil.GetLongByKey(Record, "coin");
        set => Record["coin"] = Math.Clamp(value, 0, MostCoins);
    }

    public long Gems
    {
        get => DictionaryUtil.GetLongByKey(Record, "gems");
        set => Record["gems"] = Math.Clamp(value, 0, MostCoins);
    }

    public int Level
    {
        get => DictionaryUtil.GetIntByKey(Record, "lv", 1);
        set => Record["lv"] = (long)value;
    }

    /// <summary>Collected in this level.</summary>
    public double Exp
    {
        get => DictionaryUtil.GetDoubleByKey(Record, "exp");
        set => Record["exp"] = value;
    }

    public int GrantedVipLevel => DictionaryUtil.GetIntByKey(Record, "vipLv");

    /// <summary>Holds for the length of a request.</summary>
    public bool HasVipBooster { get; internal set; }

    /// <summary>The level whose perks count: one more than was granted while the VIP booster runs.</summary>
    public int VipLevel
    {
        get => GrantedVipLevel + (HasVipBooster ? 1 : 0);
        set => Record["vipLv"] = (long)value;
    }

    public long VipPoints
    {
        get => DictionaryUtil.GetLongByKey(Record, "totalVipScore");
        set => Record["totalVipScore"] = Record["vipScore"] = value;
    }

    /// <summary>A feature's own state; made when missing.</summary>
    public Dict Part(string feature) => Part(state, feature);

    private static Dict Part(Dict state, string name)
    {
        if (state.TryGetValue(name, out var value) && value is Dict part) return part;
        part = [];
        state[name] = part;
        return part;
    }
}
