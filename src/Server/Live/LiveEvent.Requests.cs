namespace Server.Live;

public abstract partial class LiveEvent<TRules, TState>
{
    private readonly Dictionary<string, Action<Call, TState, double>> awards = [];
    private readonly Dictionary<string, Func<TState, double>> counters = [];

    private readonly List<string> boosters = [];

    /// <summary>Other names under which the event's cards are given.</summary>
    private readonly Dictionary<string, string> cards = [];

    /// <summary>The list that holds the day's task.</summary>
    protected TaskList Dash { get; } = new(key + "Task");

    /// <summary>After a spin is booked and its share of the score is earned.</summary>
    protected virtual void OnSpin(Call call, TState state, Spin spin) { }

    /// <summary>After a purchase is booked, of any product.</summary>
    protected virtual void OnPurchase(Call call, TState state, Product product) { }

    /// <summary>A purchase is booked between rounds: it is still owed what its order was promised.</summary>
    protected virtual void OnPurchaseOutside(Call call) { }

    /// <summary>
    /// Answers "receiveReward" with the event's key as its "receiveType". A <see cref="Refusal"/> undoes everything.
    /// </summary>
    /// <returns>What the reply's section says beyond <see cref="Section"/>.</returns>
    protected virtual Dict? Receive(Call call, TState state) => throw new Refusal("Nothing to receive");

    /// <summary>
    /// Makes a kind of award the event's own. What is won while the event is closed waits for its next round.
    /// </summary>
    /// <param name="left">For what the player keeps until he uses it: how many he has.</param>
    protected void Award(string kind, Action<Call, TState, double> give, Func<TState, double>? left = null)
    {
        awards.Add(kind, give);
        if (left != null) counters.Add(kind, left);
    }

    /// <summary>The award kind of the event's balls, dice or keys: it adds to the score.</summary>
    protected void Card(string kind)
    {
        Award(kind, static (_, state, count) => state.Score += count, static state => state.Score);
        Awards.AddCard(kind, IsOpen);
    }

    /// <summary>Another name under which a <see cref="Card(string)"/> is given.</summary>
    protected void Card(string kind, string card)
    {
        Award(kind, static (_, state, count) => state.Score += count);
        cards.Add(kind, card);
    }

    /// <summary>
    /// Makes a kind of award a booster of the event, which runs for so many minutes. Those beyond the round's end wait
    /// for the next round, like whatever else is won while the event is closed.
    /// </summary>
    /// <param name="multiplier">What clients read as its "Multiplier"; none when 0.</param>
    protected void Booster(string kind, double multiplier = 0)
    {
        boosters.Add(kind);
        Award(kind, (call, _, minutes) =>
        {
            var left = (RoundAt(call)!.Value.End - Buffs.RunsUntil(call, kind)) / 60_000.0;
            var now = Math.Clamp(left, 0, minutes);
            if (now > 0) Buffs.Extend(call, kind, TimeSpan.FromMinutes(now));
            if (now < minutes) Awards.Keep(call, kind, minutes - now);
            if (multiplier > 0 && Buffs.Extra(call, kind) is { } extra) extra["Multiplier"] = multiplier;
        });
    }

    /// <summary>Not who has played all that he had: he knows the game, and has nothing left for it.</summary>
    protected internal override bool Invites(Call call) =>
        Rules(call).Earning == null || StateOf(call) is not { Score: < 1 };

    /// <summary>The state for a request that needs the event open.</summary>
    protected TState Playing(Call call) => StateOf(call) ?? throw new TimeIsUp();

    /// <summary>Puts the whole section into the reply.</summary>
    protected void Send(Call call, TState state) => call.Reply[Key] = Section(call, state);

    public override void OnAdded()
    {
        Tasks.Add(Dash);
        Dash.ClaimedLate = call =>
        {
            if (StateOf(call) != null) RenewDash(call, RoundAt(call)!.Value);
        };
        Claims.AddRank(Key, SendRanks);
        Claims.AddReward(Key, call =>
        {
            var state = Playing(call);
            var more = Receive(call, state);
            call.Reply[Key] = DictionaryUtil.MergeDictionary(Section(call, state), more);
        });
        foreach (var (kind, give) in awards)
        {
            Awards.Add(kind, (call, count, _) =>
            {
                if (StateOf(call) is { } state) give(call, state, count);
                else Awards.Keep(call, kind, count);
            });
        }
    }

    public sealed override void OnSignup(Call call) => OnStatus(call);

    /// <summary>Here the day's goal, which may be reached at the reels alone. The next one waits for it.</summary>
    public override List<object?> TakeLeft(Call call) => Joined(call) == null ? [] : Dash.TakeReached(call);

    public override void OnStatus(Call call)
    {
        if (StateOf(call) is { } state)
        {
            Send(call, state);
            Dash.Send(call);
        }
        else if (RoundAt(call) != null) call.Reply[Key] = Locked(call);
    }

    /// <summary>The section for a player below the event's level.</summary>
    protected virtual Dict Locked(Call call) => new() { ["score"] = 0.0 };

    public sealed override void OnSpin(Call call, Spin spin)
    {
        if (StateOf(call) is not { } state) return;
        if (Rules(call).Earning is { } earning) state.Score = earning.After(call, spin, state.Score);
        OnSpin(call, state, spin);
    }

    public sealed override void OnPurchase(Call call, Product product)
    {
        if (Turn(call) is not { } kept)
        {
            OnPurchaseOutside(call);
            // Goods that are booked after the end wait with the others, and are told with them.
            if (product.Reward.OfType<Dict>().Any(award =>
                awards.ContainsKey(DictionaryUtil.GetDictStringByKey(award, "Type")))) TellKept(call, call.Now);
            return;
        }
        foreach (var award in product.Reward.OfType<Dict>())
            NoteBought(kept, DictionaryUtil.GetDictStringByKey(award, "Type"),
                DictionaryUtil.GetDoubleByKey(award, "Count"));
        OnPurchase(call, kept.State, product);
    }

    /// <summary>What has waited for this round also waits for the next one, if it isn't spent.</summary>
    private void TakeKeptAwards(Call call, Kept kept)
    {
        foreach (var (kind, give) in awards)
        {
            if (Awards.TakeKept(call, kind) is not (> 0 and var count)) continue;
            give(call, kept.State, count);
            NoteBought(kept, kind, count);
        }
    }

    /// <summary>What was paid for with gems stays the player's like the goods of a package.</summary>
    protected void NoteBought(Call call, string kind, double count) => NoteBought(Turn(call)!, kind, count);

    private void NoteBought(Kept kept, string kind, double count)
    {
        var counted = cards.GetValueOrDefault(kind, kind);
        if (counters.ContainsKey(counted)) kept.Bought[counted] = kept.Bought.GetValueOrDefault(counted) + count;
    }

    /// <summary>A goal that was reached waits to be claimed; any other task gives way to the new day's.</summary>
    private void RenewDash(Call call, Round round)
    {
        var rows = Rules(call).Dash;
        if (rows.Count == 0 || Dash.All(call).Any(task => task.Status == TaskState.Reached || task.End > call.Now))
            return;
        Dash.Close(call);
        Dash.Add(call, rows[round.Day(call.Now) % rows.Count],
            Math.Min(round.End, TimeMark.DayStart(call.Now) + TimeMark.Day));
    }
}
