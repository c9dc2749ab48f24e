namespace Game.Account;

/// <summary>The piggy bank's pot as the server has told it.</summary>
public sealed class PigBankData
{
    public string Sku = "";
    public long Bottom, Top, addcoins;
    public int level;

    /// <summary>Factor on <see cref="Bottom"/> and <see cref="Top"/>.</summary>
    public double m = 1;

    /// <summary>Takes what a JSON object names, and keeps the rest.</summary>
    /// <returns>False when the text is none.</returns>
    public bool SetPigBankData(string strInfo)
    {
        if (Utilities.TestDeserializeDict(strInfo) is not { } info) return false;
        Sku = DictionaryUtil.GetDictStringByKey(info, "Sku");
        Top = DictionaryUtil.GetLongByKey(info, "Top", Top);
        Bottom = DictionaryUtil.GetLongByKey(info, "Bottom", Bottom);
        addcoins = DictionaryUtil.GetLongByKey(info, "addcoins", addcoins);
        level = DictionaryUtil.GetIntByKey(info, "level", level);
        m = DictionaryUtil.GetDoubleByKey(info, "m", m);
        return true;
    }
}
