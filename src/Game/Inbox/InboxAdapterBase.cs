namespace Game.Inbox;

/// <summary>Makes a letter's text. Kinds fill its places with values of the moment.</summary>
public class InboxAdapterBase
{
    public static string GetContent(Dict? inbox) => DictionaryUtil.GetDictStringByKey(inbox, "content");

    public virtual string DoAdapter(Dict? inbox, Dict? buttonAction)
    {
        var content = GetContent(inbox);
        foreach (var (place, value) in Values(inbox, DictionaryUtil.GetDictionaryValue(buttonAction, "Para")).Index())
            content = content.Replace(FormattableString.Invariant($"{{{place}}}"), value);
        return content;
    }

    /// <summary>For {0}, {1} and so on. Without any the text stays as it is.</summary>
    protected virtual string[] Values(Dict? inbox, Dict? para) => [];
}
