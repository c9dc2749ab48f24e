namespace Game.Core;

/// <summary>
/// The moments at which features take part, in a fixed order. Places are numbers, and later steps may rely on what
/// earlier ones set up. <c>./dev steps</c> lists who has which place.
/// </summary>
public static class GameHooks
{
    /// <summary>
    /// The place in <see cref="SignedUp"/> at which configuration and player are in and all managers are new.
    /// </summary>
    public const int AccountReady = 4;

    /// <summary>
    /// The sign-up reply, places 1 to 75. Up to 3 the managers are still those of the sign-up before.
    /// </summary>
    public static readonly HookTable<Dict> SignedUp = new("sign-up");

    /// <summary>The reply to any change of balance, places 1 to 7.</summary>
    public static readonly HookTable<BalanceReply> Answered = new("balance");

    /// <summary>After <see cref="Answered"/>, the reply to a spin, places 8 to 18.</summary>
    public static readonly HookTable<BalanceReply> SpinAnswered = new("spin");

    /// <summary>
    /// After <see cref="Answered"/>, the reply to any other change of balance, purchases included, places 8 to 21.
    /// </summary>
    public static readonly HookTable<BalanceReply> DealAnswered = new("deal");

    /// <summary>The server has refused a change of balance.</summary>
    public static readonly HookTable<SlotUpdataAsset> Refused = new("refusal");

    /// <summary>The reply that bound a login of another kind.</summary>
    public static readonly HookTable<Dict> Bound = new("bind");

    /// <summary>Another account plays now, signed in by the given login: others are to log out.</summary>
    public static readonly HookTable<AccountType> AccountChanged = new("account");

    /// <summary>The reward event with this id has been claimed.</summary>
    public static readonly HookTable<string> RewardClaimed = new("claim");

    /// <summary>The common push channel is about to open: handlers join it, in this order.</summary>
    public static readonly HookTable<KeepAlive> Connecting = new("push handlers");

    /// <summary>
    /// The game is about to rest or end (true), or goes on. Whatever is unsaved goes to the store, which is written
    /// after place 90.
    /// </summary>
    public static readonly HookTable<bool> Pausing = new("pause");

    /// <summary>
    /// Turns a reply's "reward" entries into events, at once or in their turn, and runs the request's own event among
    /// them.
    /// </summary>
    public static Action<Dict, bool, IRequestEvent?> TakeRewards { get; set; } = (_, _, request) => request?.doAction();
}

public sealed record BalanceReply(SlotUpdataAsset Request, Dict Reply);
