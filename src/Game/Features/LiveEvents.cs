using System.Collections.Concurrent;

namespace Game.Features;

/// <summary>
/// The managers of the live events. One line in its own registration joins an event to sign-up, spins and purchases:
/// <code>LiveEvents.Join&lt;HarvestManager&gt;(signUp: 38);</code>
/// </summary>
public static class LiveEvents
{
    /// <summary>
    /// The place of most events in <see cref="GameHooks.SpinAnswered"/> and <see cref="GameHooks.DealAnswered"/>.
    /// </summary>
    public const int Place = 12;

    public const int LastTurn = 99;

    static readonly ConcurrentDictionary<string, Func<LiveFeature>> Managers = new(StringComparer.Ordinal);

    /// <summary>The reply to a reward of another feature, which may hold game cards of any event.</summary>
    public static readonly HookTable<Dict> Rewarded = new("cards as a reward");

    /// <param name="signUp">Its place in <see cref="GameHooks.SignedUp"/>.</param>
    /// <param name="spin">Its place after a spin, and its turn there; else it is last at <see cref="Place"/>.</param>
    /// <param name="deal">The same after any other change of balance.</param>
    public static void Join<T>(int signUp, (int Place, int Turn)? spin = null, (int Place, int Turn)? deal = null)
        where T : LiveFeature
    {
        var (spun, dealt) = (spin ?? (Place, LastTurn), deal ?? (Place, LastTurn));
        var name = typeof(T).Name.Replace("Manager", "");
        if (!Managers.TryAdd(name, static () => Singleton<T>.getInstance()))
            throw new InvalidOperationException($"Two events are called \"{name}\".");
        GameHooks.SignedUp.Add(signUp, name, static reply => Singleton<T>.getInstance().OnSignupResponse(reply));
        GameHooks.SpinAnswered.Add(spun.Place, name, static r => Tell<T>(r.Reply, Spun), spun.Turn);
        GameHooks.DealAnswered.Add(dealt.Place, name, static r =>
            Tell<T>(r.Reply, Dealt), dealt.Turn);
        Rewarded.Add(signUp, name, static r =>
            Tell<T>(r, static (m, reply) => (m as IndieGameBase)?.OnReceiveReward(reply)));
    }

    /// <summary>The present manager of an event, by its class's name without "Manager": how screens name it.</summary>
    public static IndieGameBase? Find(string name) => Managers.GetValueOrDefault(name)?.Invoke() as IndieGameBase;

    static void Spun(LiveFeature manager, Dict reply)
    {
        var game = manager as IndieGameBase;
        game?.IsReadingSpin = true;
        ReadDash(manager, reply);
        manager.OnSpinResponse(reply);
        game?.IsReadingSpin = false;
    }

    static void Dealt(LiveFeature manager, Dict reply)
    {
        ReadDash(manager, reply);
        manager.OnDealResponse(reply);
    }

    /// <summary>A day's first spin or purchase brings the task of the day, whatever the event makes of it.</summary>
    static void ReadDash(LiveFeature manager, Dict reply) =>
        (manager as IndieGame_2021)?.ParseIndieGameDashTask(reply);

    static void Tell<T>(Dict reply, Action<T, Dict> tell) where T : LiveFeature
    {
        if (Session.Current.Find<T>() is { IsRunning: true } manager) Guarded(manager, reply, tell);
    }

    // Apart from Tell, so that a resting event doesn't pay for the closure.
    static void Guarded<T>(T manager, Dict reply, Action<T, Dict> tell) where T : LiveFeature =>
        manager.Guard(() => tell(manager, reply));
}
