namespace Events.Album.Model;

public enum EBrixaCardType { Standard, Gold, Ace }

/// <summary>One card of the album, and what the player holds of it.</summary>
public sealed class BrixaCard(Dict data, BrixaCardGroup group)
{
    public int index { get; } = DictionaryUtil.GetIntByKey(data, "index");

    /// <summary>Its stars.</summary>
    public int level { get; } = DictionaryUtil.GetIntByKey(data, "level");

    public string name { get; } = DictionaryUtil.GetDictStringByKey(data, "name");
    public string icon { get; } = DictionaryUtil.GetDictStringByKey(data, "picture");
    public string type { get; } = DictionaryUtil.GetDictStringByKey(data, "type");
    public BrixaCardGroup myBrixaCardGroup => group;

    /// <summary>Copies held, without those in packs that are still to be shown.</summary>
    public int count { get; internal set; }

    /// <summary>Not yet looked at in the book.</summary>
    public bool isNew { get; internal set; }

    public EBrixaCardType GetBrixaCardType() =>
        type switch { "Standard" => EBrixaCardType.Standard, "Gold" => EBrixaCardType.Gold, _ => EBrixaCardType.Ace };

    public bool IsNormalCard() => GetBrixaCardType() == EBrixaCardType.Standard;
    public bool IsGoldCard() => GetBrixaCardType() == EBrixaCardType.Gold;
    public bool IsAceCard() => GetBrixaCardType() == EBrixaCardType.Ace;
    public bool IsCollected() => count > 0;
    public int MoreCardCount() => Math.Max(0, count - 1);

    /// <summary>The stars that one spare copy is traded for.</summary>
    public int GetCardStarCount() => IsAceCard() ? 2 * level : level;

    public string GetBrixaCardUIName() => name.Replace('_', ' ');

    /// <summary>How requests for trading and for clearing marks name it.</summary>
    public Dict AsEntry() => new() { ["name"] = $"{index}", ["groupIndex"] = (long)group.index };
}
