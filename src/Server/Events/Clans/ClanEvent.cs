/*
 * Connects clubs to the rest of the server: it registers their routes, awards, payment reasons,
 * task hooks and chat, and passes signups, spins and deals on to a ClubLife. LifeOf is the way in
 * for all of them. It reads the player's ClanState, keeps one ClubLife for the call, brings it up
 * to now and has the state written back at the call's end. Requests, signups and spins finish with
 * HandOver.
 */
using System.Runtime.CompilerServices;
using Server.Events.Missions;
using Server.Push;

namespace Server.Events.Clans;

/// <summary>
/// Clubs. A round of the calendar is a season; membership outlasts it. This class ties a <see cref="ClubLife"/> to
/// requests, spins and pushes.
/// </summary>
public sealed class ClanEvent : LiveEvent
{
    public const string Name = "BrixaClan";

    private ClanEvent() : base(Name) { }

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new ClanEvent());

    public override void OnAdded()
    {
        // Each entry of the table becomes a route. The success flag is set before the answer runs,
        // so that the answer can still change it.
        foreach (var (operation, answer) in ClubLife.Requests)
        {
            Routes.Add("club/" + operation, call =>
            {
                var life = LifeOf(call) ?? throw new Refusal("Clubs are closed");
                call.Reply["success"] = true;
                answer(life);
                life.HandOver(atOnce: operation == "seasonReward");
                call.SendPlayer();
            });
        }
        Awards.Add("BrixaClanPoint", (call, count, _) => LifeOf(call)?.Earn(count));
        // The hooks below pass over closed clubs in silence; a payment is refused instead.
        Reasons.Set("CreateBrixaClan", call => LifeOf(call)?.Deposit() ?? throw new Refusal("Clubs are closed"));

        // Their rewards are paid by the event that the claim names.
        Reasons.Set("BrixaClan", static _ => Amount.Nothing);
        Reasons.Set("BrixaClanMission", static _ => Amount.Nothing);
        Tasks.Counted += (call, kind, amount) => LifeOf(call)?.Contribute(kind, amount);
        DailyMissions.Claimed += (call, _) => LifeOf(call)?.Contribute("DailyMission", 1);
        DailyMissions.Left += (call, mission) => LifeOf(call)?.ContributeLeft(mission);
        // The message comes with a player's id only, so world.Run provides the call that LifeOf
        // needs.
        PushMessages.Chat = (world, uid, message) => world.Run(uid, call => LifeOf(call)?.Hear(message));
    }

    /// <summary>The player's life in clubs, brought up to now; null while clubs are closed to them.</summary>
    public ClubLife? LifeOf(Call call)
    {
        // A second life in the same call would work on its own copy of the state, and the later
        // write would undo the earlier one.
        if (call.Held.TryGetValue(this, out var held)) return (ClubLife?)held;
        if (!IsOpen(call)) return null;
        var state = Shape.Read<ClanState>(call.Player.Part(Key), Key, strict: false);
        var life = new ClubLife(call, state, RoundAt(call)!.Value);
        // Held before CatchUp runs, so that whatever asks for the life meanwhile gets this one and
        // doesn't start another.
        call.Held[this] = life;
        // The write waits for the call's end and so takes in all changes made to the state until
        // then.
        call.AtEnd(() => call.Player.State[Key] = Shape.Write(state));
        life.CatchUp();
        return life;
    }

    public override void OnSignup(Call call)
    {
        if (RoundAt(call) == null) return;
        call.Config[Key] = new Dict { ["URL"] = "127.0.0.1", ["Port"] = (long)(call.World.Chat?.Port ?? 0) };
        // Null if clubs are closed to this player though a round runs; then no gems come back and
        // the standing is empty.
        var life = LifeOf(call);
        call.Player.Gems += life?.TakeDeposit() ?? 0;
        call.Reply[Key] = Json.Write(life?.Standing() ?? []);
        life?.HandOver();
    }

    public override void OnSpin(Call call, Spin spin)
    {
        if (!Belongs(call) || LifeOf(call) is not { } life) return;
        life.Spun(spin);
        life.HandOver();
    }

    public override void OnDeal(Call call, string reason)
    {
        if (Belongs(call) && Spin.Apart(call, reason) is { } won) LifeOf(call)?.Share(won);
    }

    public override void OnListening(Call call)
    {
        if (Belongs(call) && LifeOf(call) is { IsSeasonOwed: true })
            call.Push(new Dict { [Key] = Json.Write(new Dict { ["seasonReward"] = true }) });
    }

    /// <summary>Saves reading the state of those who neither are in a club nor wait for one.</summary>
    private bool Belongs(Call call) => call.Player.State.GetValueOrDefault(Key) is Dict state
        && (state.GetValueOrDefault(nameof(ClanState.Club)) != null
            || state.GetValueOrDefault(nameof(ClanState.Applied)) is Dict { Count: > 0 });

    internal override void Check(EventFile file)
    {
        var rules = Shape.Read<ClanRules>(file.Rules, "rules");
        var section = DictionaryUtil.GetDictionaryValue(file.Running, Key);
        // A missing list counts as 0, so a section without ChestPoint is refused like one with an
        // empty list.
        int Count(string key) => DictionaryUtil.GetListValue(section, key)?.Count ?? 0;
        // Every member needs a seat of their own from 1 to 31, and seat 31 has the highest bit
        // that an int holds below its sign.
        if (DictionaryUtil.GetIntByKey(section, "MembersCount") is < 2 or > 31)
            throw new InvalidDataException("A message's state has room for 31 members.");
        if (Count("ChestPoint") == 0 || Count("ChestPoint") != Count("ChestAward"))
            throw new InvalidDataException("Each chest needs its points and its awards.");
        if (rules.Missions.Exists(static row => row.Targets.Count != 2 || row.Rewards.Count != 2))
            throw new InvalidDataException("A mission has two stages.");
    }
}
