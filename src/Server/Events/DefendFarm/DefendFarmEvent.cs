/*
 * Plays a daily night of timed attacks without a timer: the times follow from the night's start,
 * and Attack catches up on those that are due when a status or a move arrives or the round ends.
 * OnSpin begins a night through BeginNight and turns bets into defences. Attack spends a defence
 * or removes a cow, and offers the settlement if cows are left at the end. Round equal to Attacks
 * means that no night is running. Gems buy booster spins, and purchases pay more while defences
 * are left.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.DefendFarm;

/// <summary>
/// Once a day a spin begins a night of ten attacks. Spins charge defences; an attack that meets none takes a cow, also
/// while the player is away. The cows that are left pay.
/// </summary>
public sealed class DefendFarmEvent() : LiveEvent<DefendFarmRules, DefendFarmState>("DefendFarm")
{
    public const int Attacks = 10;

    [ModuleInitializer]
    internal static void Register()
    {
        var farm = new DefendFarmEvent();
        FeatureTable.Add(farm);
        GemSpending.Add(farm.Key, farm.BuyBooster);
        Purchases.SetAmount(farm.Key, farm.Recharge);
    }

    /// <summary>
    /// Rounds count from 0: at 3 minutes the first attack comes 180,000 ms after the start and the
    /// tenth after 30 minutes. HasTime asks for round 10 and so demands one interval more, 33
    /// minutes.
    /// </summary>
    private long AttackTime(Call call, long begun, int round) =>
        begun + (long)((round + 1) * Rules(call).Minutes * 60_000);

    protected override Dict Section(Call call, DefendFarmState state) => new()
    {
        ["ValidSpins"] = (long)state.BoosterSpins, ["DefendCount"] = (long)state.Defences,
            ["Round"] = (long)state.Round,
        ["DefendResult"] = (long)state.Result, ["DefendProgress"] = state.Charge,
        ["AttackTime"] = Enumerable.Range(0, Attacks)
            .Select(round => (object?)AttackTime(call, state.Begun, round)).ToList(),
        ["CowList"] = state.Cows.Cast<object?>().ToList(), ["CowListRecord"] = state.Seen.Cast<object?>().ToList(),
        ["RewardList"] = Goods(call, state.Cows.Count), ["RewardListRecord"] = Goods(call, state.Seen.Count),
        ["RewardCoins"] = state.CoinsPerCow * state.Cows.Count,
            ["RewardCoinsRecord"] = state.CoinsPerCow * state.Seen.Count,
    };

    /// <summary>What so many cows bring besides coins.</summary>
    private List<object?> Goods(Call call, int cows) => Rewards.Summed(Enumerable.Repeat(Rules(call).Cow, cows)
        .SelectMany(static cow => cow).Concat(cows == Rules(call).Cows ? Rules(call).Herd : [])
        .Where(award => Awards.Coins(call, [award]) == 0));

    public override void OnStatus(Call call)
    {
        // Due attacks are played first, so that the base class meets the state as it is now.
        if (StateOf(call) is { } state) Attack(call, state, call.Now);
        base.OnStatus(call);
    }

    protected override void OnSpin(Call call, DefendFarmState state, Spin spin)
    {
        var least = Bets.Highest(call, -DictionaryUtil.GetIntByKey(Config(call), "BetIndex", 13));
        if (spin.Cost == 0 || spin.Bet < least) return;
        // Between nights a spin must first begin one. If it can't, it charges nothing and uses up
        // no booster spin; if it can, it also charges.
        if (state.Round == Attacks && !BeginNight(call, state)) return;
        // With a weight of 1 and Spins at 20 a spin adds 0.05, or 0.1 with Boost at 2. A Charge of
        // 0.98 plus 0.1 makes 1.08: one defence, and 0.08 is carried on.
        var charge = state.Charge + Bets.Weight(call, spin.Bet) / Rules(call).Spins * (state.BoosterSpins > 0
            ? Rules(call).Boost : 1);
        state.BoosterSpins = Math.Max(0, state.BoosterSpins - 1);
        state.Defences += (int)charge;
        // Rounding drops the binary remnants of the fraction, which could otherwise pile up from
        // spin to spin.
        state.Charge = Math.Round(charge % 1, 4);
    }

    /// <summary>The day's night has begun, and may be over.</summary>
    protected internal override bool Invites(Call call) =>
        HasTime(call) && (StateOf(call) is not { } state || state.Begun < TimeMark.DayStart(call.Now));

    /// <summary>A night that begins now ends before the event does.</summary>
    private bool HasTime(Call call) => AttackTime(call, call.Now, Attacks) <= RoundAt(call)!.Value.End;

    private bool BeginNight(Call call, DefendFarmState state)
    {
        // A game that was opened before the event doesn't show it yet.
        if (DictionaryUtil.GetLongByKey(call.Player.Record, "lastLoginTime") < RoundAt(call)!.Value.Start) return false;
        if (state.Begun >= TimeMark.DayStart(call.Now) || !HasTime(call)) return false;
        (state.Begun, state.Round, state.Result, state.Defences, state.Charge) = (call.Now, 0, -1, 0, 0);
        state.Cows = [.. Enumerable.Range(0, Rules(call).Cows).Select(static cow => (long)cow)];
        // A copy and not the same list: Attack removes from Cows, while Seen keeps the old herd
        // until the game sends CowListRecord.
        state.Seen = [.. state.Cows];
        state.CoinsPerCow = Awards.Coins(call, Rules(call).Cow);
        return true;
    }

    protected override Dict? Receive(Call call, DefendFarmState state)
    {
        if (call.Text("subType") == "CowListRecord") state.Seen = [.. state.Cows];
        else Attack(call, state, call.Now);
        return null;
    }

    /// <summary>
    /// With this limit all remaining attacks are due at once, so an unfinished night is settled
    /// along with the round.
    /// </summary>
    protected override void OnRoundEnded(Call call, DefendFarmState state, Round round) =>
        Attack(call, state, long.MaxValue);

    /// <summary>Plays the attacks up to a moment. The last cow that goes ends the night.</summary>
    private void Attack(Call call, DefendFarmState state, long until)
    {
        // With 6 cows and 5 defences, ten attacks meet five defences and take five cows, so one
        // cow pays. With 4 defences all six cows go and nothing is offered.
        while (state.Round < Attacks && AttackTime(call, state.Begun, state.Round) <= until)
        {
            state.Result = state.Defences > 0 ? 0 : 1;
            if (state.Defences > 0) state.Defences--;
            else state.Cows.RemoveAt(call.World.Random.Next(state.Cows.Count));
            // Losing the last cow jumps to the end, which stops the loop before it would pick from
            // an empty herd.
            state.Round = state.Cows.Count == 0 ? Attacks : state.Round + 1;
            if (state is not { Round: Attacks, Cows.Count: > 0 and var left }) continue;
            // The night's start makes the id. Goods leaves out coin awards, because coins are paid
            // from CoinsPerCow.
            Rewards.Offer(call, $"{Key}{state.Begun}", "OpenDefendFarmSettlementDialog",
                "DefendFarm,EnterApp,BackLobby",
                [Awards.Of("Coins", state.CoinsPerCow * left), .. Goods(call, left)]);
        }
    }

    private long BuyBooster(Call call)
    {
        Playing(call).BoosterSpins += DictionaryUtil.GetIntValue(Config(call), 0, "BoosterReward", "Count");
        return DictionaryUtil.GetLongByKey(Config(call), "BoosterGems");
    }

    /// <summary>An order brings what it was offered with, however late it is booked.</summary>
    public override void OnOrder(Call call, Product product, Dict promise)
    {
        if (product.CoinType == Key) promise[Key] = Offered(call, product, Joined(call));
    }

    /// <summary>Defences that were left over raise one purchase.</summary>
    private long Recharge(Call call, Product product)
    {
        var state = StateOf(call);
        // Offered has to run before the defences are cleared below, as they raise its amount. The
        // greater of the present offer and the promise counts.
        var coins = Math.Max(Offered(call, product, state),
            DictionaryUtil.GetLongByKey(Purchases.Promise(call), Key));
        // During a night the defences stay, since its attacks still use them.
        if (state?.Round == Attacks) state.Defences = 0;
        return coins;
    }

    private static long Offered(Call call, Product product, DefendFarmState? state)
    {
        // 1,000 coins become 1,100, or 2,600 with defences left; without a state none are counted.
        var coins = Purchases.Worth(call, product).Coins;
        return coins.Times(1.1f) + (state?.Defences > 0 ? coins.Times(1.5f) : 0);
    }
}
