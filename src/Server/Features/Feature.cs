namespace Server.Features;

/// <summary>
/// One feature's share of the server. It keeps its state in <see cref="Players.PlayerState.Part"/> and adds itself to
/// <see cref="FeatureTable"/> from its own file.
/// </summary>
/// <param name="key">Name of the feature's section in replies and in "updateStatus".</param>
public abstract class Feature(string key)
{
    public string Key => key;

    /// <summary>Once, when the feature joins the table: the moment to add its rows to other tables.</summary>
    public virtual void OnAdded() { }

    /// <summary>
    /// Adds the feature's section to the sign-up reply, and what it computes to the configuration in
    /// <see cref="Call.Config"/>.
    /// </summary>
    public virtual void OnSignup(Call call) { }

    /// <summary>After a spin's coins are booked.</summary>
    public virtual void OnSpin(Call call, Spin spin) { }

    /// <summary>After any other change of the balance.</summary>
    public virtual void OnDeal(Call call, string reason) { }

    /// <summary>An order is opened.</summary>
    /// <param name="promise">Notes what it is sold with, for <see cref="Purchases.Promise"/> at its booking.</param>
    public virtual void OnOrder(Call call, Product product, Dict promise) { }

    /// <summary>After a package's own goods are given, before <see cref="OnDeal"/>.</summary>
    public virtual void OnPurchase(Call call, Product product) { }

    /// <summary>
    /// When the player's push channel opens, and twice a minute from then on: see <see cref="Call.Push"/>. Nobody reads
    /// the reply.
    /// </summary>
    public virtual void OnListening(Call call) { }

    /// <summary>Answers "updateStatus" with the feature's key as its type.</summary>
    public virtual void OnStatus(Call call) => throw new Refusal($"{key} has no status");

    /// <summary>The client asks for its buffs, as it does when one has run out.</summary>
    public virtual void OnBuffsAsked(Call call) { }

    /// <summary>There is something to come for today, so an arrival may invite the player.</summary>
    protected internal virtual bool Invites(Call call) => true;

    /// <summary>What the player has reached on a track and never collected; it counts as collected now.</summary>
    public virtual List<object?> TakeLeft(Call call) => [];

    /// <summary>A new day has begun for the player; runs before the request that noticed it.</summary>
    public virtual void OnNewDay(Call call) { }

    /// <summary>Share added to the coins of a package; 0.5 is half as much again.</summary>
    public virtual float Promotion(Call call, Product product) => 0;

    /// <summary>Whether the package may be sold under another store product now.</summary>
    public virtual bool AllowsPrice(Call call, Product product, string pid) => false;
}
