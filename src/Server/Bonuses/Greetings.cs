using System.Runtime.CompilerServices;
using Server.Economy;

namespace Server.Bonuses;

/// <summary>
/// All that meets the player unasked when the game starts: the guide, the daily bonus, gifts for coming back, a free
/// game now and then, and the questions for a rating and an address. <see cref="ServerOptions.Greets"/> turns it off as
/// a whole.
/// </summary>
public sealed class Greetings() : Feature("greetings")
{
    /// <summary>From so many days away, the rules' "WelcomeBack" shows.</summary>
    internal const int AbsentDays = 3;

    private const string Status = "emailStatus", Owed = "comeback", ComebackTip = "ComebackTip",
        Question = "question-", SignIn = "SignIn", Share = "Comeback-", Gift = "OpenComebackGift";

    /// <summary>In hourly bonuses, for a player whose level has outgrown the gift of his VIP level.</summary>
    private const double LeastVipGift = 0.2;

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new Greetings());
        Reasons.Set("welcomeback", WelcomeBack);
        Reasons.Set("emailReward", EmailReward);
        Reasons.Set("MegaWheelGame", static call => IsGranted(call) ? Reasons.Drawn(call) : Amount.Nothing);
        Reasons.Set("WealthWheelGame", WealthWheel);
        Routes.Add("email/register", RegisterEmail);
        ServerEvents.Seen += static (call, id) =>
        {
            if (id.StartsWith(Question, StringComparison.Ordinal))
                call.Player.Part("greetings")[id[Question.Length..]] = call.Now;
        };
    }

    public override void OnSignup(Call call)
    {
        if (call.World.Greets)
            DictionaryUtil.MergeDictionary(call.Config,
                new Dict { ["EnterEvents"] = Rule(call, "EnterEvents").Copy() });
        TellPerks(call);
    }

    public override void OnSpin(Call call, Spin spin)
    {
        if (spin.LevelUps > 0) TellPerks(call);
    }

    /// <summary>They name the gifts as this player gets them.</summary>
    private static void TellPerks(Call call)
    {
        var levels = DictionaryUtil.GetListValue(call.World.Content.Section("VIP"), "VIPLevelProfile")!.OfType<Dict>();
        DictionaryUtil.MergeDictionary(call.Config, new Dict
        {
            ["VIP"] = new Dict
            {
                ["VIPLevelProfile"] = levels.Select((level, i) => (object?)new Dict(level)
                {
                    ["RewardsInbox"] = VipGift(call, i), ["CoinGift"] = Friends.Gift(call, i),
                }).ToList(),
            },
        });
    }

    /// <summary>
    /// Each question comes until the player has answered or closed it, the gift for an address until it is collected.
    /// </summary>
    /// <returns>Whether a dialog was sent.</returns>
    internal static bool AskForAddress(Call call)
    {
        var name = "CollectEmail";
        if (call.Group(Status) != 1)
        {
            if (call.Group(Status) != 0 || call.Player.Part("extra").ContainsKey("email")) return false;
            name = Rule(call, "Email").FirstOrDefault(next =>
                call.Player.Level >= DictionaryUtil.GetIntByKey(next.Value as Dict, "Level")
                && !call.Player.Part("greetings").ContainsKey(next.Key)
                && (next.Key != SignIn || call.GroupFlag("isNewAccount"))).Key ?? "";
        }
        if (DictionaryUtil.GetDictionaryValue(Rule(call, "Email"), name, "Event") is not { } entry) return false;
        ServerEvents.Tell(call, new(entry.Copy()) { ["EventID"] = Question + name });
        return true;
    }

    public override void OnNewDay(Call call)
    {
        if (!call.World.Greets) return;
        var state = call.Player.Part(Key);
        PayComeback(call, state);
        if (DictionaryUtil.GetBoolByKey(call.Player.Group, "welcome")) SendVipGift(call);
        var visits = (long)(state["visits"] = Visits(call) + 1);
        var every = DictionaryUtil.GetLongByKey(Rule(call, "FreeGames"), "everyDays");
        if (visits % every != 0) return;
        var games = DictionaryUtil.GetListValue(Rule(call, "FreeGames"), "actions")!;
        ServerEvents.Add(call, $"FreeGame-{call.NextNumber()}", new Dict
        {
            // It ends soon, so it goes before what can wait. Who plays at weekends still has it at the next one.
            ["Result"] = games[(int)((visits / every - 1) % games.Count)], ["TriggerPoint"] = "EnterApp",
            ["Priority"] = 1L,
            ["EndTime"] = call.Now + 2 * every * TimeMark.Day, ["Para"] = new Dict(),
        });
    }

    /// <summary>The days on which the player has come.</summary>
    internal static long Visits(Call call) => DictionaryUtil.GetLongByKey(call.Player.Part("greetings"), "visits");

    /// <summary>It waits in the inbox until the day is over.</summary>
    private static void SendVipGift(Call call)
    {
        var letter = Rule(call, "VipGift").Copy();
        var gift = VipGift(call, call.Player.VipLevel);
        DictionaryUtil.GetDictionaryValue(letter, "ButtonAction", "Para")!["Count"] = gift;
        Letters.Send(call, $"VipGift-{call.NextNumber()}", letter, TimeMark.DayStart(call.Now) + TimeMark.Day);
    }

    private static long VipGift(Call call, int vipLevel) => call.World.Vip.Gift(vipLevel, "RewardsInbox",
        Awards.Coins(call, [Awards.Of("HCoins", LeastVipGift)]));

    private static Dict Rule(Call call, string name) =>
        DictionaryUtil.GetDictionaryValue(call.World.Content.Rules("greetings"), name) ?? [];

    /// <summary>A game that was opened in time may end while it is played.</summary>
    internal static bool IsGranted(Call call) => call.Player.Part("events").ContainsKey(call.Text("EventID"));

    /// <summary>Half an hourly bonus for each day away, ten at most; twice that follows, over as many days.</summary>
    private static Amount WelcomeBack(Call call)
    {
        var days = DictionaryUtil.GetIntByKey(call.Player.Record, "backday");
        call.Player.Record["backday"] = 0L;
        var coins = Math.Min(days, 10) * call.World.Levels.Amount(call.Player.Level, "hcoin") / 2;
        if (days > 0) Promise(call, 2 * coins, Math.Min(days, 10));
        return new Amount(coins);
    }

    /// <summary>What is left of an earlier promise comes with it.</summary>
    private static void Promise(Call call, long coins, long days)
    {
        if (DictionaryUtil.GetDictionaryValue(call.Player.Part("greetings"), Owed) is { } left)
            (coins, days) = (coins + DictionaryUtil.GetLongByKey(left, "coins"),
                Math.Max(days, DictionaryUtil.GetLongByKey(left, "days")));
        call.Player.Part("greetings")[Owed] = new Dict { ["coins"] = coins, ["days"] = days };
        TellComeback(call, coins, days);
    }

    /// <summary>A letter tells of the coins that are still to come.</summary>
    private static void TellComeback(Call call, long coins, long days)
    {
        var end = TimeMark.DayStart(call.Now) + (days + 1) * TimeMark.Day;
        ActivityRecords.Set(call, "Welcomeback", coins / days, end, new Dict { ["backDay"] = days });
        Letters.Send(call, ComebackTip, Rule(call, ComebackTip).Copy(), end);
    }

    private static void PayComeback(Call call, Dict state)
    {
        if (DictionaryUtil.GetDictionaryValue(state, Owed) is not { } owed) return;
        var (coins, days) = (DictionaryUtil.GetLongByKey(owed, "coins"), DictionaryUtil.GetLongByKey(owed, "days"));
        var share = coins / days;
        (owed["coins"], owed["days"]) = (coins - share, days - 1);
        if (days > 1)
        {
            TellComeback(call, coins - share, days - 1);
        }
        else
        {
            state.Remove(Owed);
            ActivityRecords.Remove(call, "Welcomeback");
            ServerEvents.TakeBack(call, ComebackTip);
        }
        Rewards.Offer(call, $"{Share}{call.NextNumber()}", Gift, "EnterApp", [Awards.Of("Coins", share)],
            new() { ["ContentText"] = "Your share of the welcome-back gift." }, Rewards.Late);
    }

    /// <summary>A reported award is paid only when a wheel has it.</summary>
    private static Amount WealthWheel(Call call)
    {
        if (!IsGranted(call)) return Amount.Nothing;
        if (DictionaryUtil.GetListValue(call.Body, "reward") is not [Dict won]) return Reasons.Drawn(call);
        var wheels = DictionaryUtil.GetDictionaryValue(call.World.Content.Section("WealthWheelGame"), "WheelDataList")
            ?? [];
        Awards.Give(call, [Prizes.Find(wheels.Values.OfType<List<object?>>().SelectMany(static wheel => wheel), won)]);
        return Amount.Nothing;
    }

    /// <summary>The address stays in the player's file; no mail is ever sent.</summary>
    private static void RegisterEmail(Call call)
    {
        if (!EmailAddress.IsValid(call.Text("emailAddr"))) throw new Refusal("Email format error");
        call.Player.Part("extra")["email"] = call.Text("emailAddr");
        if (call.Group(Status) == 0) call.SetGroup(Status, 1L);
    }

    private static Amount EmailReward(Call call)
    {
        if (call.Group(Status) != 1) return Amount.Nothing;
        call.SetGroup(Status, 2L);
        Awards.Give(call, DictionaryUtil.GetListValue(Rule(call, "Email"), "CollectEmail", "Event", "Para", "reward")
            ?? []);
        return Amount.Nothing;
    }
}
