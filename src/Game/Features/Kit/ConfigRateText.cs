using Game.Shop;

namespace Game.Features.Kit;

/// <summary>A share from an event's section of the configuration, in percent.</summary>
public class ConfigRateText : RateText
{
    public string section = "", key = "";

    protected override float GetPromotion() => QMConfig.Instant.GetFloatValue(1, section, key);
}
