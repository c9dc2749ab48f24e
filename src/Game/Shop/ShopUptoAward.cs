using Game.Actions;

namespace Game.Shop;

/// <summary>The shares of coins that one event adds, by price point.</summary>
public sealed class ShopUptoAward(Dict uptoByPrice, QMEvent qmEvent)
{
    public bool CheckSatisfy => qmEvent.CheckSatisfy();

    public float GetUpto(string price) => DictionaryUtil.GetFloatValue(uptoByPrice, 0, price, "Ratio");
}
