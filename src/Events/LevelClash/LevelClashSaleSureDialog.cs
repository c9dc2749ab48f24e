namespace Events.LevelClash;

/// <summary>Asks once more; closing it declines the paid game for good.</summary>
public sealed class LevelClashSaleSureDialog : LevelClashGameSaleDialog
{
    protected override string PriceWord => "ONLY";
}
