/*
 * Collects gold and silver keys by day of the round and lets the player try them on two vaults.
 * Missions give gold keys and the daily bonus silver ones, both through GiveKey and Hold, which
 * write into one list of day places per metal. From the last key day on, Pick tries a held key,
 * and Open pays when it fits. Whatever is still held at the end of the round is turned into coins
 * by OnRoundEnded. Section shows the lists to the client.
 */
using System.Runtime.CompilerServices;
using Server.Events.Missions;

namespace Server.Events.LuckyVault;

/// <summary>
/// Seven days bring a gold and a silver key each; from the last of them on, one of the keys held opens each vault.
/// </summary>
public sealed class LuckyVaultEvent : LiveEvent<LuckyVaultRules, LuckyVaultState>
{
    public const int Days = 7;
    /// <summary>
    /// A place goes from Missing to Held, and by a try to Tried or Opened. One Opened place marks
    /// the whole list as done.
    /// </summary>
    public const string Held = "Key", Tried = "Picked", Opened = "Empty", Missing = "None";

    private LuckyVaultEvent() : base("LuckyVaultGame") { }

    [ModuleInitializer]
    internal static void Register()
    {
        var vault = new LuckyVaultEvent();
        FeatureTable.Add(vault);
        DailyMissions.Claimed += (call, mission) => vault.Reward(call, mission, call.Now);
        // The last moment of the mission counts, not its end: a mission ending exactly two days
        // into the round gives its key to day 1, where day 2 would be wrong.
        DailyMissions.Left += (call, mission) => vault.Reward(call, mission, mission.End - 1);
        Claims.AddReward("luckyVault", vault.Pick);
    }

    public override void OnDeal(Call call, string reason)
    {
        if (reason == "daily") GiveKey(call, gold: false, DailyBonus.CountsAt(call));
    }

    /// <summary>One of the keys that were never tried would have fitted.</summary>
    protected override void OnRoundEnded(Call call, LuckyVaultState state, Round round)
    {
        // The key of a mission that was reached and never claimed.
        var missions = FeatureTable.Get<DailyMissions>();
        // This key has to be added before the held keys are counted below; Hold still drops it if
        // its day has a key or the vault was opened.
        if (missions.Unclaimed(call) is { } mission && missions.HoldsGoldKey(call, mission))
            Hold(state.Gold, Day(mission.End - 1, round));
        long coins = 0;
        // The number of spare keys is drawn evenly from 0 to held - 1, the same odds as trying the
        // keys one by one. With 3 held, a prize of 10 hours and a SpareKey of 0.1, this pays 10,
        // 11 or 12 hours. An opened vault has no held keys and adds nothing.
        foreach (var (keys, prize) in new[] { (state.Gold, Rules(call).Gold), (state.Silver, Rules(call).Silver) })
            if (keys.Count(static key => key == Held) is > 0 and var held)
                coins += Coins(call, prize * (1 + Rules(call).SpareKey * call.World.Random.Next(held)));
        if (coins > 0)
            OfferLeft(call, "Keys", [Awards.Of("Coins", coins)], "Your last keys have opened a vault");
    }

    protected override Dict Section(Call call, LuckyVaultState state) => Section(call, state, RoundAt(call)!.Value);

    protected override Dict Locked(Call call) => Section(call, new(), RoundAt(call)!.Value);

    private Dict Section(Call call, LuckyVaultState state, Round round)
    {
        var day = Day(call.Now, round);
        // The configured section is the base, and entries set here replace those of the same name.
        // "Mission" exists only in what is sent; the state keeps Missing, which Hold needs to
        // accept the key.
        return new((Dict)TimeMark.Resolve(Config(call), call.Now, round)!)
        {
            ["StartTime"] = round.Start, ["EndTime"] = round.End,
            ["levelLimit"] = (long)call.World.Content.Events[Key].Calendar.Level,
            ["VaultStartTime"] = round.Start + (Days - 1) * TimeMark.Day, ["VaultEndTime"] = round.End,
            ["GoldCoins"] = Coins(call, Rules(call).Gold), ["SilverCoins"] = Coins(call, Rules(call).Silver),
            ["levelInfo"] = new Dict
            {
                ["index"] = (long)day,
                ["GoldPosNodeList"] = Shape.Write(
                    state.Gold.Select((key, i) => i == day && key == Missing && !state.Gold.Contains(Opened)
                        ? "Mission" : key)),
                ["SilverPosNodeList"] = Shape.Write(state.Silver),
            },
        };
    }

    private void Reward(Call call, TaskRecord mission, long time)
    {
        if (FeatureTable.Get<DailyMissions>().HoldsGoldKey(call, mission)) GiveKey(call, gold: true, time);
    }

    private void GiveKey(Call call, bool gold, long time)
    {
        if (StateOf(call) is not { } state) return;
        var (keys, day) = (gold ? state.Gold : state.Silver, Day(time, RoundAt(call)!.Value));
        // A second key for the same day, or one after the opening, ends here without a dialog. The
        // reward list below is empty because the key is already in the state.
        if (!Hold(keys, day)) return;
        Rewards.Pay(call, "OpenDialog", gold ? "" : "DailyBonus", [], new()
        {
            ["DialogName"] = $"LuckyVaultGame{(gold ? "Gold" : "Silver")}KeyDialog", ["OpenMethod"] = "OpenAtOnce",
        }, priority: -1);
    }

    private static bool Hold(List<string> keys, int day)
    {
        if (day is < 0 or >= Days || keys[day] != Missing || keys.Contains(Opened)) return false;
        keys[day] = Held;
        return true;
    }

    /// <summary>Each key that is held is as likely to fit as the others, so the last one always does.</summary>
    private void Pick(Call call)
    {
        var (state, gold) = (Playing(call), call.Text("keyType") == "goldKey");
        var (keys, at) = (gold ? state.Gold : state.Silver, call.Number("pickBtnId"));
        if (Day(call.Now, RoundAt(call)!.Value) < Days - 1) throw new Refusal("The vaults are still shut");
        if (at is < 0 or >= Days || keys[(int)at] != Held) throw new Refusal("There is no key here");
        // Counted before the tried key changes, so it leaves out just that key. With 3 held the
        // chance is 1 in 3; with 1 held, Next(1) is 0 and the key fits.
        var others = keys.Count(static key => key == Held) - 1;
        var fits = call.World.Random.Next(others + 1) == 0;
        keys[(int)at] = fits ? Opened : Tried;
        if (fits) Open(call, keys, gold, others);
        Send(call, state);
    }

    private void Open(Call call, List<string> keys, bool gold, int spare)
    {
        // The spare keys are cashed in below, so they are taken away; left as Held, they could
        // open the vault again.
        for (var i = 0; i < Days; i++)
            if (keys[i] == Held) keys[i] = Missing;
        var (name, prize) = gold ? ("Gold", Rules(call).Gold) : ("Silver", Rules(call).Silver);
        var bonus = Coins(call, prize * Rules(call).SpareKey * spare);
        List<object?> reward = [Awards.Of("Coins", Coins(call, prize))];
        // Both amounts are paid as coins. The list for the dialog names the bonus separately, and
        // only if there were spare keys.
        Awards.Give(call, [.. reward, Awards.Of("Coins", bonus)]);
        if (spare > 0) reward.Add(Awards.Of(name + "KeyToCoins", bonus));
        ServerEvents.Tell(call, new Dict
        {
            ["Result"] = "OpenLuckyVaultGameDialog", ["TriggerPoint"] = "",
            ["Para"] = new Dict { ["type"] = name, ["reward"] = reward },
        });
    }

    /// <summary>
    /// Floor keeps a time just before the start at -1, which Hold refuses; plain integer division
    /// would make it day 0.
    /// </summary>
    private static int Day(long time, Round round) => (int)Math.Floor((double)(time - round.Start) / TimeMark.Day);

    private static long Coins(Call call, double hours) => Awards.Coins(call, [Awards.Of("HCoins", hours)]);
}

public sealed class LuckyVaultRules : EventRules
{
    /// <summary>What a vault holds, in hourly bonuses.</summary>
    public double Gold, Silver;

    /// <summary>The share of that which each key brings that wasn't needed.</summary>
    public double SpareKey;
}

public sealed class LuckyVaultState : EventState
{
    /// <summary>One place for each day.</summary>
    public List<string> Gold = NoKeys(), Silver = NoKeys();

    /// <summary>
    /// Each call builds its own list, so gold and silver never share one. Its length must stay
    /// Days, since Hold and Pick index it by day.
    /// </summary>
    private static List<string> NoKeys() => [.. Enumerable.Repeat(LuckyVaultEvent.Missing, LuckyVaultEvent.Days)];
}
