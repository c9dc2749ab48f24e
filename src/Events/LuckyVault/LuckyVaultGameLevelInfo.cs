namespace Events.LuckyVault;

/// <summary>The places of the keys: "Key" is held, "Picked" didn't fit, "Empty" has opened the vault.</summary>
public sealed class LuckyVaultGameLevelInfo(Dict info) : IndieGameLevelInfo
{
    public readonly List<string>? GoldPosNodeList = Read(info, nameof(GoldPosNodeList));
    public readonly List<string>? SilverPosNodeList = Read(info, nameof(SilverPosNodeList));

    public List<string>? this[ELuckyVaultKey vault] =>
        vault == ELuckyVaultKey.goldKey ? GoldPosNodeList : SilverPosNodeList;

    public override bool IsDataValid() => GoldPosNodeList != null && SilverPosNodeList != null;

    static List<string>? Read(Dict info, string key) =>
        DictionaryUtil.GetListValue(info, key)?.ConvertAll(static state => state as string ?? "");
}
