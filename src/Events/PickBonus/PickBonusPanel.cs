namespace Events.PickBonus;

/// <summary>A badge with the most that a pick adds.</summary>
public sealed class PickBonusPanel : Component
{
    /// <summary>A share of the pick bonus's configuration.</summary>
    internal static string Percent(string key) =>
        Utilities.TestPercentString(QMConfig.Instant.GetFloatValue(0, PickBonusMainDialog.Key, key));

    protected override void Created() => Node.Write("Image_2/Text", Percent("CurrenyShow"));
}
