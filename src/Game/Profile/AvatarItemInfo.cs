namespace Game.Profile;

/// <summary>How an avatar or a frame is obtained.</summary>
public enum AvatarType { Free, BrixaCardWheel, GrowthTask, SpendingGems }

/// <summary>An avatar of the catalogue.</summary>
public class AvatarItemInfo
{
    /// <summary>What the player's record keeps: "Avatar_1".</summary>
    public string name = "";

    /// <summary>The resource that holds its picture, or for the social network's picture its address.</summary>
    public string url = "";
    public AvatarType Type;

    /// <summary>In gems; 0 needs no unlocking.</summary>
    public int price;

    /// <summary>Where it is won.</summary>
    public string source = "";

    /// <summary>From then on it can be bought; Unix milliseconds.</summary>
    public long limitTime;

    /// <summary>A picture, or a frame's style, that comes with the game; empty fetches <see cref="url"/>.</summary>
    public string look = "";

    /// <summary>Colours of the ground behind it.</summary>
    public string palette = "";

    public DateTime endTime => TimeUtils.ToDateTimeFromMillTimeStamp(limitTime);

    /// <summary>An unknown "Type" is read as free; the price alone locks an entry.</summary>
    public virtual void ParseAvatarItemInfo(Dict entry)
    {
        name = DictionaryUtil.GetDictStringByKey(entry, "Name");
        url = GetUrlFormat().Replace("{0}", name);
        Type = Enum.TryParse<AvatarType>(DictionaryUtil.GetDictStringByKey(entry, "Type"), out var type)
            ? type : AvatarType.Free;
        price = DictionaryUtil.GetIntByKey(entry, "Price");
        source = DictionaryUtil.GetDictStringByKey(entry, "Source");
        limitTime = DictionaryUtil.GetLongByKey(entry, "LimitTime");
        look = DictionaryUtil.GetDictStringByKey(entry, "Look");
        palette = DictionaryUtil.GetDictStringByKey(entry, "Palette");
    }

    public virtual string GetUrlFormat() => "Textures/Avatar/{0}.png";

    public bool IsCanUnLock() => endTime <= ServerTime.Now;
    public bool IsNeedUnLock() => price > 0;
}

/// <summary>A frame of the catalogue.</summary>
public sealed class AvatarFrameItemInfo : AvatarItemInfo
{
    public override string GetUrlFormat() => "Textures/AvatarFrame/{0}.png";
}
