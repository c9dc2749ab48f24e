namespace Server.Live;

/// <summary>
/// The server's half of an event that runs by the calendar. It keeps a state for each player and round, saves and sends
/// it when it has changed, and ends a round once for each player who took part, however late they come back. An event
/// overrides what is its own; see docs/events.md.
/// </summary>
public abstract partial class LiveEvent<TRules, TState>(string key) : LiveEvent(key)
    where TRules : EventRules, new() where TState : EventState, new()
{
    private const string Over = "Over", Unspent = "Unspent";

    /// <summary>What is kept for a player under the event's key.</summary>
    private sealed class Kept
    {
        public long Number, Start, End;

        /// <summary>The player's level on joining, which sizes the prize pool.</summary>
        public int Level;

        public TState State = new();

        /// <summary>What the round began with of the things that are counted, by the kind of award.</summary>
        public Dictionary<string, double> First = [];

        /// <summary>What was bought of them.</summary>
        public Dictionary<string, double> Bought = [];

        /// <summary>The player has joined it by a clock that may still turn out to be behind.</summary>
        public bool IsUnsure;

        /// <summary>It had ended, and goes on.</summary>
        public bool IsAgain;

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

    /// <summary>
    /// With the state of a round that goes on. Waits that began while the clock was ahead begin now.
    /// </summary>
    protected virtual void CapWaits(Call call, TState state) { }

    /// <summary>
    /// For what is collected over many weeks: a round that runs again, because the clock was wrong when it ended, goes
    /// on. Its state then has to say what its end has paid.
    /// </summary>
    protected virtual bool GoesOn => false;

    /// <summary>
    /// For rounds so short that a clock may be behind by one: what the player has earned since such a round ended comes
    /// into it only when the next midnight shows that the clock is right, by another <see cref="Resume"/>.
    /// </summary>
    protected virtual bool IsShort => false;

    /// <summary>
    /// A round that had begun waits for its time when the one before it goes on, even if the clock had been ahead.
    /// </summary>
    protected virtual bool KeepsLater => IsShort;

    /// <summary>With the state of a round that goes on although it had ended.</summary>
    /// <param name="meanwhile">That of the round which the player has been in since.</param>
    protected virtual void Resume(Call call, TState state, TState? meanwhile) { }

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
    /// For an event whose rounds go on (<see cref="GoesOn"/>): what was ordered in one and is booked after its end.
    /// </summary>
    protected void ChangePast(Call call, long start, Action<TState> change)
    {
        if (PastRounds.Find(call.Player.State, Key + Over, start) is not { } saved) return;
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
        var (kept, again) = (Load(call), Again(call));
        var (last, meanwhile, wasBehind) = (kept, kept?.State, false);
        if (kept != null && kept.Start != RoundAt(call)?.Start)
        {
            // A clock that is behind for once must not end what is still to come: the player goes on with it. Weeks and
            // passes have things of their own, so the earlier one goes on.
            if (kept.Start <= call.Now || !Days.ArePutBack(call)
                || GoesOn && (IsShort || !KeepsLater) && Visits.WasAhead(call)
                || again != null && KeepsLater && kept.Start > call.Now + Visits.Trifle)
            {
                // Only a clock that was behind had begun it: what was earned in it counts for the one that goes on.
                wasBehind = !kept.IsAgain && kept.Start < again?.Start && Visits.WasBehindUntil(call, again.Start);
                if (wasBehind && IsShort) kept.State = new();
                End(call, kept);
                kept = null;
            }
        }
        if (!IsOpen(call)) return null;
        if (kept == null && again == null && Missed(call, last) is { } missed)
        {
            // It goes on too, and is over at once.
            PastRounds.GoOnAlone(call.Player.State, Key + Over, missed.Start);
            Resume(call, missed.State, null);
            End(call, missed);
        }

        var (round, joins) = (RoundAt(call)!.Value, kept == null);
        kept ??= again
            ?? new Kept { Number = round.Number, Start = round.Start, End = round.End, Level = call.Player.Level };
        call.Held[this] = kept;
        call.AtEnd(() => FeatureTable.Guarded(call, this, _ => Save(call, kept)));
        if (joins) Rewards.TakeBackEnd(call, Key, kept.Start);
        if (kept == again)
        {
            // If the right clock may have begun both, each keeps what is its own, and the later one waits for its time.
            var wasAhead = last?.Start > call.Now + Visits.Doubt && Visits.WasAhead(call);
            if (wasAhead && !KeepsLater) PastRounds.GoOn(call.Player.State, Key + Over, kept.Start);
            else PastRounds.GoOnAlone(call.Player.State, Key + Over, kept.Start);
            // If the clock is behind again, that one begins anew.
            if (wasBehind) PastRounds.GoOnAlone(call.Player.State, Key + Over, last!.Start);
            kept.IsAgain = true;
            Resume(call, kept.State, !IsShort && (wasAhead || wasBehind) ? meanwhile : null);
            if (IsShort && wasBehind) Resume(call, kept.State, meanwhile);
            TakeKeptAwards(call, kept);
        }
        else if (joins)
        {
            kept.State.Score = Rules(call).Earning?.Start ?? 0;
            Begin(call, kept.State);
            foreach (var (kind, left) in counters) kept.First[kind] = left(kept.State);
            kept.IsUnsure = Days.ArePutBack(call);
            GiveBack(call, round);
            TakeKeptAwards(call, kept);
        }
        else
        {
            CapWaits(call, kept.State);
            kept.IsUnsure &= Days.ArePutBack(call);
            if (kept.Start != round.Start && GiveBack(call, round)) TakeKeptAwards(call, kept);
            if (IsShort && !Days.ArePutBack(call) && Visits.WasAhead(call))
                foreach (var later in PastRounds.TakeLater(call.Player.State, Key + Over, call.Now))
                    Resume(call, kept.State, Read(later)!.State);
        }
        RenewDash(call, round);
        return kept;
    }

    private Kept? Load(Call call) => Read(call.Player.State.GetValueOrDefault(Key));

    private Kept? Read(object? saved) => saved is Dict kept ? Shape.Read<Kept>(kept, Key, strict: false) : null;

    /// <summary>The round that runs, if it has ended before.</summary>
    private Kept? Again(Call call) => GoesOn && RoundAt(call) is { } round
        ? Read(PastRounds.Find(call.Player.State, Key + Over, round.Start)) : null;

    /// <summary>
    /// A short round that a wrong clock has ended, if by the right one it is the last that is over. Only then it is
    /// settled for good.
    /// </summary>
    private Kept? Missed(Call call, Kept? last)
    {
        if (!IsShort || last == null || last.Start > call.Now && !Visits.WasAhead(call)) return null;
        var latest = Read(PastRounds.Latest(call.Player.State, Key + Over, call.Now));
        return latest?.Start == last.Start ? null : latest;
    }

    private void End(Call call, Kept kept)
    {
        // Awards of the settlement find the event closed, and wait for its next round.
        call.Held[this] = null;
        call.Player.State.Remove(Key);
        OfferLeft(call, "Goals", CloseDash(call), "The prize of your goal in {0}");
        SettleRanks(call, kept);
        OnRoundEnded(call, kept.State, kept.Round);
        if (GoesOn) PastRounds.Add(call.Player.State, Key + Over, (Dict)Shape.Write(kept)!);
        else
        {
            PutBy(call, kept);
            TellKept(call, kept.Start);
        }
        call.Held.Remove(this);
    }

    /// <summary>
    /// Dice and their like go with their round, unless they were bought or that was the clock's fault. Those of a round
    /// that is still to come or long over wait for the next one, and those of one that ended too early for its second
    /// beginning.
    /// </summary>
    private void PutBy(Call call, Kept kept)
    {
        var unspent = new Dict();
        foreach (var (kind, left) in counters)
        {
            var all = left(kept.State);
            var count = Math.Round(all - kept.First.GetValueOrDefault(kind), 4);
            // What the player has for nothing is spent first.
            var stays = Math.Min(all, kept.Bought.GetValueOrDefault(kind));
            if (kept.Start > call.Now || kept.IsUnsure) stays = Math.Max(stays, count);
            if (stays > 0) Awards.Keep(call, kind, stays);
            if (stays < count) unspent[kind] = count - stays;
        }
        if (unspent.Count == 0) return;
        PastRounds.Add(call.Player.State, Key + Over, new() { [nameof(Kept.Start)] = kept.Start, [Unspent] = unspent });
    }

    /// <summary>Boosters are kept to the second, and shown in minutes.</summary>
    private void TellKept(Call call, long time) => Rewards.TellKept(call, Key, time,
        [.. from kind in counters.Keys.Concat(cards.Keys).Concat(boosters)
            let count = Math.Floor(Awards.Kept(call, kind)) where count > 0 select Awards.Of(kind, count)]);

    private bool GiveBack(Call call, Round round)
    {
        var state = call.Player.State;
        if (PastRounds.Find(state, Key + Over, round.Start)?.GetValueOrDefault(Unspent) is not Dict unspent)
            return false;
        PastRounds.GoOn(state, Key + Over, round.Start);
        foreach (var (kind, count) in unspent) Awards.Keep(call, kind, Utilities.CastValueDouble(count));
        return true;
    }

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
        });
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
