namespace Server.Players;

/// <summary>One purchase, from the tap to its coins.</summary>
/// <param name="State">See <see cref="OrderState"/>.</param>
/// <param name="Created">Milliseconds.</param>
public sealed record Order(string Id, string Uid, string Sku, string Pid, string State, long Created);

public static class OrderState
{
    /// <summary>The client has asked for it; nothing is paid.</summary>
    public const string Open = "open";

    /// <summary>Paid and verified, its goods not yet booked.</summary>
    public const string Dealing = "dealing";

    public const string Done = "done";
}
