namespace Server.Live;

/// <summary>
/// The server's half of an event that runs by the calendar. It keeps a state for each player and round, saves and sends
/// it when it has changed, and ends a round once for each player who took part, however late they come back. An event
/// overrides what is its own; see docs/events.md.
/// </summary>
public abstract partial class LiveEvent<TRules, TState>(string key) : LiveEvent(key)
    where TRules : EventRules, new() where TState : EventState, new()
{
    private const string Last = "Last";

    /// <summary>What is kept for a player under the event's key.</summary>
    private sealed class Kept
    {
        public long Number, Start, End;

        /// <summary>The player's level on joining, which sizes the prize pool.</summary>
        public int Level;

        public TState State = new();

        /// <summary>What was bought of them.</summary>
        public Dictionary<string, double> Bought = [];

        public Round Round => new(Number, Start, End);
    }

    public TRules Rules(Call call) => call.World.Content.Rules<TRules>(Key);

    /// <summary>
    /// The player's state in the running round, to read and to change; null while the event isn't open.
    /// </summary>
    public TState? StateOf(Call call) => Turn(call)?.State;

    /// <summary>The same for a call whose reply nobody reads: it neither ends nor begins a round.</summary>
    protected TState? Joined(Call call) =>
        IsOpen(call) && Load(call)?.Start == RoundAt(call)?.Start ? StateOf(call) : null;

    /// <summary>The player joins a round: deals the first card, lays out the first board.</summary>
    protected virtual void Begin(Call call, TState state) { }

    /// <summary>The last round's state is kept, for what is ordered in it and booked after its end.</summary>
    protected virtual bool KeepsLast => false;

    /// <summary>
    /// Once for each round that the player has joined, with the first request after its end. Ranks are settled by then.
    /// </summary>
    protected virtual void OnRoundEnded(Call call, TState state, Round round) { }

    /// <summary>The event's section in the replies to sign-up and "updateStatus", and to its own requests.</summary>
    protected virtual Dict Section(Call call, TState state) => new() { ["score"] = state.Score };

    /// <summary>The section in any other reply that has changed the state, such as a spin's; null sends none.</summary>
    protected virtual Dict? News(Call call, TState state) => Section(call, state);

    /// <summary>Throws an <see cref="InvalidDataException"/> for rules and a section that can't be played.</summary>
    protected virtual void Check(TRules rules, Dict section) { }

    internal sealed override void Check(EventFile file)
    {
        var rules = Shape.Read<TRules>(file.Rules, "rules");
        rules.Dash.ForEach(static row => row.Check());
        Check(rules, DictionaryUtil.GetDictionaryValue(file.Running, Key) ?? []);
    }

    /// <summary>
    /// For an event that <see cref="KeepsLast"/>: what was ordered in a round and is booked after its end.
    /// </summary>
    protected void ChangePast(Call call, long start, Action<TState> change)
    {
        if (call.Player.State.GetValueOrDefault(Key + Last) is not Dict saved || Read(saved)!.Start != start) return;
        var state = Read(saved)!.State;
        change(state);
        saved[nameof(Kept.State)] = Shape.Write(state);
    }

    /// <summary>
    /// Ends the round that is over and joins the one that runs. All ways to the state lead through here.
    /// </summary>
    private Kept? Turn(Call call)
    {
        if (call.Held.TryGetValue(this, out var held)) return (Kept?)held;
        if (call.LeftOut.Contains(Key) || !call.World.Content.Events.ContainsKey(Key)) return null;
        var kept = Load(call);
        if (kept != null && kept.Start != RoundAt(call)?.Start)
        {
            End(call, kept);
            kept = null;
        }
        if (!IsOpen(call)) return null;

        var (round, joins) = (RoundAt(call)!.Value, kept == null);
        kept ??= new Kept { Number = round.Number, Start = round.Start, End = round.End, Level = call.Player.Level };
        call.Held[this] = kept;
        call.AtEnd(() => FeatureTable.Guarded(call, this, _ => Save(call, kept)));
        if (joins)
        {
            Rewards.TakeBackKept(call, Key);
            kept.State.Score = Rules(call).Earning?.Start ?? 0;
            Begin(call, kept.State);
            TakeKeptAwards(call, kept);
        }
        RenewDash(call, round);
        return kept;
    }

    private Kept? Load(Call call) => Read(call.Player.State.GetValueOrDefault(Key));

    private Kept? Read(object? saved) => saved is Dict kept ? Shape.Read<Kept>(kept, Key, strict: false) : null;

    private void End(Call call, Kept kept)
    {
        // Awards of the settlement find the event closed, and wait for its next round.
        call.Held[this] = null;
        call.Player.State.Remove(Key);
        OfferLeft(call, "Goals", Dash.Close(call), "The prize of your goal in {0}");
        SettleRanks(call, kept);
        OnRoundEnded(call, kept.State, kept.Round);
        if (KeepsLast) call.Player.State[Key + Last] = Shape.Write(kept);
        PutBy(call, kept);
        TellKept(call, kept.Start);
        call.Held.Remove(this);
    }

    /// <summary>Dice and their like go with their round, unless they were bought. Those wait for the next one.</summary>
    private void PutBy(Call call, Kept kept)
    {
        foreach (var (kind, left) in counters)
            // What the player has for nothing is spent first.
            if (Math.Min(left(kept.State), kept.Bought.GetValueOrDefault(kind)) is > 0 and var stays)
                Awards.Keep(call, kind, stays);
    }

    /// <summary>Boosters are kept to the second, and shown in minutes.</summary>
    private void TellKept(Call call, long time) => Rewards.TellKept(call, Key, time,
        [.. from kind in counters.Keys.Concat(cards.Keys).Concat(boosters)
            let count = Math.Floor(Awards.Kept(call, kind)) where count > 0 select Awards.Of(kind, count)]);

    /// <summary>
    /// What was won or bought in a round and never taken stays the player's: it is offered at the next visit.
    /// </summary>
    /// <param name="name">Tells it from the round's other prizes.</param>
    /// <param name="text">Says what it is; {0} stands for the event.</param>
    protected void OfferLeft(Call call, string name, List<object?> left, string text)
    {
        if (left.Count == 0) return;
        Rewards.Offer(call, $"{Key}{name}{call.NextNumber()}", "OpenDialog", "EnterApp,BackLobby", left, new()
        {
            ["DialogName"] = "BonusKeptDialog",
            ["ContentText"] = text.Replace("{0}", $"{Bonuses.Letters.Source(call, Key)}"),
        }, Rewards.Late);
    }

    private void Save(Call call, Kept kept)
    {
        // What was bought is spent last, so no more than what is left of all can be left of it.
        foreach (var (kind, count) in kept.Bought.ToList())
            kept.Bought[kind] = Math.Clamp(counters[kind](kept.State), 0, count);
        var (before, now) = (call.Player.State.GetValueOrDefault(Key) as Dict, (Dict)Shape.Write(kept)!);
        if (Shape.Same(before, now)) return;
        call.Player.State[Key] = now;
        if (!call.Reply.ContainsKey(Key) && News(call, kept.State) is { } news) call.Reply[Key] = news;
        if (DictionaryUtil.GetLongValue(before, 0L, nameof(Kept.State), nameof(EventState.Points)) != kept.State.Points)
            PushRank(call, kept);
    }
}
