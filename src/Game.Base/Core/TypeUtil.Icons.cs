using Engine.Graphics;

namespace Game.Core;

/// <summary>Icons by family and name, as names of pictures. A family's own picture wins over a common one.</summary>
public static partial class TypeUtil
{
    /// <summary>The picture that the table of awards has for a kind, if any.</summary>
    public static Func<string?, string?> AwardPicture { get; set; } = static _ => null;

    public static string? LoadAwardIconByName(string? iconName) =>
        AwardPicture(iconName) ?? Icon("AwardIcon", iconName);

    /// <summary>Looks in another family first.</summary>
    public static string? LoadAwardIconByName(string? iconName, string resourcePath) =>
        (resourcePath == "AwardIcon" ? null : Icon(resourcePath, iconName)) ?? LoadAwardIconByName(iconName);

    public static string? VipLevelIconByName(string? iconName) => Icon("VipLevelIcon", iconName);
    public static string? LoadVipLevelByName(string? iconName) => Icon("VipLevelName", iconName);
    public static string? LoadFeatureIconByName(string? iconName) => Icon("FeatureIcon", iconName);

    static string? Icon(string family, string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        var own = $"{family}/{name}";
        return Pictures.Find(own) != null ? own : Pictures.Find(name) != null ? name : null;
    }
}
