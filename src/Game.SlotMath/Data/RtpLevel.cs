/*
 * Keeps a table of outcome kinds by name and picks the one that steers the current spin. The
 * constructor fills the table with built-in items and then with the sections of the configuration.
 * GetLevelItem takes the instruction, may replace its status because of the bet or the balance,
 * looks the item up through Find and lets it roll. The caller gets an item only if the roll
 * succeeds, and tests its draws with NeedCreate.
 */
using System.Globalization;

namespace Game.Slots.Data;

/// <summary>
/// Turns the server's instruction for one spin into the kind of outcome that the spin is drawn again for. The
/// instruction is the group value "Rtp"; it is used once.
/// </summary>
public sealed partial class RtpLevel
{
    // The balance above which a big win could exceed what a 64-bit integer holds.
    private const long FullPurse = long.MaxValue / 10;

    public readonly float BaseRtp;
    public readonly float LowRtp;
    public readonly float delta;
    public readonly bool hasFeature;
    public readonly Dictionary<string, LevelItem> groups = [];

    public RtpLevel(Dict? info)
    {
        BaseRtp = DictionaryUtil.GetFloatValue(info, 93, "BaseRtp");
        LowRtp = DictionaryUtil.GetFloatValue(info, 0, "LowRtp");
        // Scales "Minus" items in LevelItem.vaild: with 93 and 80 it is 13, and a MinusRtp of 5
        // gives a rate of 5 * 10000 / 13 = 3846 in 10000.
        delta = BaseRtp - LowRtp;
        hasFeature = DictionaryUtil.GetBoolValue(info, false, "HasFeature");
        foreach (var (name, min, max) in new[]
        {
            ("win50,80", 50f, 80f), ("win30,60", 30, 60), ("win20,35", 20, 35), ("win15,25", 15, 25),
            ("win10,15", 10, 15), ("win8,12", 8, 12),
            ("win5,8", 5, 8), ("win3,5", 3, 5), ("win1,3", 1, 3), ("win0.5,2", 0.5f, 2), ("win0,0", 0, 0),
        })
            groups[name] = CreateWin(min, max);
        groups["Jackpot"] = CreateJackpt();
        if (hasFeature) groups["Feature"] = CreateFeatrue();
        // Comes after the built-in items, so a section of the same name replaces one. Plain values
        // such as "BaseRtp" are passed over.
        foreach (var (name, item) in info ?? [])
            if (item is Dict section) groups[name] = MachineFileException.In(name, () => new LevelItem(section));
    }

    public LevelItem? GetItem(string statusName) => groups.GetValueOrDefault(statusName);

    public static LevelItem CreateWin(float minWin, float maxWin)
    {
        var item = new LevelItem(1, 0, 0, 500);
        item.SetWinRange(minWin, maxWin);
        return item;
    }

    /// <summary>
    /// Can succeed only when GetLevelItem is told that the jackpot is local.
    /// </summary>
    public static LevelItem CreateJackpt() => new(0, 0, 1, 200);
    public static LevelItem CreateFeatrue() => new(0, 1, 0, 500);

    /// <summary>Reads the instruction, deletes it and rolls its item. Null when the spin isn't steered.</summary>
    public LevelItem? GetLevelItem(bool isLocalJackpot)
    {
        var services = SlotServices.Current;
        try
        {
            var status = "";
            var minus = 0;
            var hit = false;
            if (DictionaryUtil.GetDictionaryValue(services.GroupConfig, "Rtp") is { } rtp)
            {
                // Removed before it is read, so an instruction that fails below isn't tried again
                // at the next spin.
                services.GroupConfig!.Remove("Rtp");
                status = DictionaryUtil.GetStringValue(rtp, "", "StatusName");
                minus = DictionaryUtil.GetIntValue(rtp, 0, "MinusRtp");
                hit = DictionaryUtil.GetBoolValue(rtp, false, "Hit");
            }
            // Applies without an instruction too: the spin then aims at no win and no feature.
            if (status != "Minus" && !hit && services.UltraBet.CheckSpinIsUseUltraBet()) status = "win0,0";
            else if (services.Player.coin > FullPurse && GetQuotient(services.Player) is <= 100 and var bets)
                status = string.Create(CultureInfo.InvariantCulture, $"win0,{bets / 4}");
            if (status is "" or "Normal" || Find(ref status) is not { } item) return null;
            return item.vaild(status, isLocalJackpot, delta, minus) ? item : null;
        }
        catch (Exception e)
        {
            // A failure, such as a range that isn't numeric, is reported and leaves the spin
            // unsteered.
            services.Report("RtpLevel:" + e.Message);
            return null;
        }
    }

    private static long GetQuotient(SlotPlayer player) =>
        player.currentBetNumber == 0 ? 0 : player.coin / player.currentBetNumber;

    /// <summary>
    /// May change the status, and the caller rolls with the changed one.
    /// </summary>
    private LevelItem? Find(ref string status)
    {
        if (groups.TryGetValue(status, out var item)) return item;
        // Reached when the table has no such item, as for "Feature" without "HasFeature"; a medium
        // win takes its place.
        if (status is "Feature" or "Jackpot") return GetItem(status = "win15,25");
        if (!status.StartsWith("win", StringComparison.Ordinal) || status[3..].Split(',') is not [var min, var max])
            return null;
        // Ranges not listed are made on demand and kept: "win0,10" becomes an item from 0 to 10
        // bets, found directly the next time.
        return groups[status] = CreateWin(float.Parse(min, CultureInfo.InvariantCulture),
            float.Parse(max, CultureInfo.InvariantCulture));
    }
}
