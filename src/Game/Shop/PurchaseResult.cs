namespace Game.Shop;

/// <summary>How a purchase ended: with a package it succeeded, without one it failed.</summary>
public sealed class PurchaseResult
{
    /// <summary>The package with its amounts of this moment.</summary>
    public Sku? sku { get; init; }
    public string OrderId { get; init; } = "";

    /// <summary>
    /// What the buyer's screen sent along, and the keys of the order. May hold callbacks and objects.
    /// </summary>
    public Dict paras { get; init; } = [];
    /// <summary>It was tapped in an earlier run, so <see cref="paras"/> holds nothing of the buyer's screen.</summary>
    public bool IsResumed { get; init; }

    public int ErrorCode { get; init; }
    public string Error { get; init; } = "";
    public bool IsCancelled { get; init; }
}
