using System.Runtime.CompilerServices;

namespace Server.Events.PickBonus;

/// <summary>
/// Picks that other events hand out as the award "PickBonusGame". Each is played by an event of its own and wins a
/// jackpot, which is written down at the pick and paid when it is collected, or else at the next sign-up.
/// </summary>
public sealed class PickBonusGameEvent() : Feature(Name)
{
    private const string Name = "PickBonusGame", GameType = "2", Unpaid = "unpaid", Offered = "event";
    private const string Left = "pickLeft", Picked = "pickList", Won = "pickJackpot";
    private const int Hats = 10;

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new PickBonusGameEvent());
        Awards.Add(Name, static (call, count, award) =>
            Grant(call, DictionaryUtil.GetLongValue(award, (long)count, "ExtraData", "PickCount")));
        Claims.AddReward(Name, Open);
    }

    /// <summary>The coins of picks that haven't been collected; asking for them pays them.</summary>
    internal static long TakeUnpaid(Call call) =>
        call.Player.State.GetValueOrDefault(Name) is Dict state && state.Remove(Unpaid, out var coins)
            ? Utilities.CastValueLong(coins) : 0;

    public override void OnSignup(Call call) => Signup.Pay(call, TakeUnpaid(call));

    public override void OnListening(Call call)
    {
        if (PicksLeft(call) > 0)
            call.Push(new() { ["pickerBonus"] = Json.Write(Table(call, "JackpotPool")
                .ConvertAll(tier => Coins(call, tier))) });
    }

    /// <summary>A pick, of the hat that "data" names.</summary>
    public override void OnStatus(Call call)
    {
        if (PicksLeft(call) < 1) throw new Refusal("No pick is left");
        var (state, picked) = (call.Player.Part(Name), List(call, Picked));
        var hat = DictionaryUtil.GetListValue(call.Body, "data") is [var named] ? Utilities.CastValueLong(named) : -1;
        if (hat is < 0 or >= Hats || picked.Exists(other => Utilities.CastValueLong(other) == hat))
            throw new Refusal("This hat can't be picked");
        var (tier, _) = Rewards.Draw(call, [.. Table(call, "Weights").Index()],
            static entry => Utilities.CastValueDouble(entry.Item));
        (state[Picked], state[Won]) = (picked.Append(hat).ToList(), List(call, Won).Append((long)tier).ToList());
        state[Unpaid] = TakeUnpaid(call) + Coins(call, Table(call, "JackpotPool")[tier]);
        state[Left] = PicksLeft(call) - 1;
        Send(call);

        if (state.Remove(Offered, out var id)) call.Player.Part("events").Remove((string)id!);
        if (PicksLeft(call) == 0 || picked.Count + 1 == Hats) (state[Picked], state[Won]) = (null, null);
        if (PicksLeft(call) > 0) Offer(call);
    }

    private static void Grant(Call call, long picks)
    {
        if (picks < 1) return;
        call.Player.Part(Name)[Left] = PicksLeft(call) + picks;
        Offer(call);
    }

    /// <summary>The server keeps the event until its pick is made, so that it comes again after a restart.</summary>
    private static void Offer(Call call)
    {
        var state = call.Player.Part(Name);
        state.TryAdd(Offered, Name + call.NextNumber());
        ServerEvents.Add(call, (string)state[Offered]!, new()
        {
            ["Result"] = "OpenPickBonusGameDialog", ["TriggerPoint"] = SettledBuff.Due,
            ["Para"] = new Dict { ["Count"] = PicksLeft(call), ["GameType"] = GameType },
        });
    }

    private static void Open(Call call)
    {
        call.Reply["EventID"] = call.Text("EventID");
        if (PicksLeft(call) > 0) Send(call);
    }

    private static void Send(Call call) => call.Reply[Name] = new Dict
    {
        [Left] = PicksLeft(call), [Picked] = List(call, Picked), [Won] = List(call, Won),
        ["jackpot"] = Table(call, "JackpotPool"),
    };

    private static long PicksLeft(Call call) => DictionaryUtil.GetLongValue(call.Player.State, 0L, Name, Left);
    private static List<object?> List(Call call, string key) =>
        DictionaryUtil.GetListValue(call.Player.State, Name, key) ?? [];

    private static long Coins(Call call, object? tier) =>
        Utilities.CastValueLong(tier) * call.World.Levels.Amount(call.Player.Level, "hcoin");

    private static List<object?> Table(Call call, string key) =>
        DictionaryUtil.GetListValue(call.World.Content.Section("PickBonusGameInfo"), "JackpotData", GameType, key)
            ?? [];
}
