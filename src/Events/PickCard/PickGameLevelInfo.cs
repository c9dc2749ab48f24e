namespace Events.PickCard;

/// <summary>A place of the board; its type chooses the picture on the card's back.</summary>
public readonly record struct PickButtonNode(int Id, int Type);

/// <summary>The board of the level in play.</summary>
public sealed class PickGameLevelInfo : IndieGameLevelInfo
{
    /// <summary>The places that have been picked.</summary>
    public List<int> picBtnList = [];
    public List<PickButtonNode> posNodeList = [];

    /// <summary>The places that still hold their card.</summary>
    public IEnumerable<PickButtonNode> Covered => posNodeList.Where(node => !picBtnList.Contains(node.Id));

    public override bool IsDataValid() => posNodeList.Count > 0;

    /// <summary>A list that is missing stays as it was.</summary>
    public void Read(Dict info)
    {
        if (DictionaryUtil.GetListValue(info, nameof(picBtnList)) is { } picked)
            picBtnList = Utilities.ListObjectToListInt(picked);
        if (DictionaryUtil.GetListValue(info, nameof(posNodeList)) is { } nodes)
            posNodeList = [.. nodes.OfType<Dict>().Select(static node =>
                new PickButtonNode(DictionaryUtil.GetIntByKey(node, "Id"), DictionaryUtil.GetIntByKey(node, "Type")))];
    }
}
