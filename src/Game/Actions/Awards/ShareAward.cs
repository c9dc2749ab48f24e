namespace Game.Actions.Awards;

/// <summary>An advantage that lasts and pays a share of something; the share stands before its name.</summary>
/// <param name="key">Of the share in the award's "ExtraData".</param>
public sealed class ShareAward(string key) : StatusAward
{
    public override string Type_Short_Label() => DictionaryUtil.GetDoubleByKey(ExtraData, key) is > 0 and var share
        ? FormattableString.Invariant($"{share * 100:G15}% {base.Type_Short_Label()}")
        : base.Type_Short_Label();
}
