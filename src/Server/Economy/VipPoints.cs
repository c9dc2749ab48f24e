namespace Server.Economy;

public static class VipPoints
{
    /// <summary>Before and after any points, wherever they come from.</summary>
    public static event Action<Call>? Counted;

    /// <summary>Adds points; a level reached with them is told as "viplvUp".</summary>
    public static void Add(Call call, long points)
    {
        var player = call.Player;
        Counted?.Invoke(call);
        player.VipPoints += points;
        Counted?.Invoke(call);
        var level = call.World.Vip.At(player.VipPoints);
        if (level <= player.GrantedVipLevel) return;
        player.VipLevel = level;
        call.Reply["viplvUp"] = true;
    }

    /// <summary>Adds the points of an award or a new level, multiplied as the game shows them.</summary>
    public static void Earn(Call call, long points) => Add(call, points * Multiple(call));

    /// <summary>The same for points that are told afterwards, at the factor of the VIP level that they lead to.</summary>
    public static void EarnAsLifted(Call call, long points)
    {
        var factor = Multiple(call);
        Earn(call, points);
        Add(call, points * (Multiple(call) - factor));
    }

    /// <summary>Factor of the player's VIP level, and of the booster, on all points that he earns.</summary>
    public static int Multiple(Call call) =>
        Math.Max(1, (int)call.World.Vip.Perk(call.Player.VipLevel, "VIPPointMultiple"))
        * (call.Player.HasVipBooster ? DictionaryUtil.GetIntByKey(call.World.Content.Section(Booster), "Times", 1) : 1);

    internal const string Booster = "VIPBooster";
}
