using Game.Actions;

namespace Game.Shop;

/// <summary>
/// One successful purchase on its way to the player: what the server is told, what is credited, what shows.
/// </summary>
public sealed class Deal(PurchaseResult result, Sku sku)
{
    public PurchaseResult Result => result;
    public Sku Sku => sku;

    /// <summary>What the buyer's screen sent along.</summary>
    public Dict Paras => result.paras;

    /// <summary>Goes to the server with the credit.</summary>
    public Dict Para { get; } = [];

    /// <summary>The coins of the package; the piggy bank sets its own.</summary>
    public long Coins { get; set; } = sku.finalCoins;

    public long ParasCoins => DictionaryUtil.GetLongByKey(Paras, "finalCoins");

    /// <summary>Names the kind of purchase and its awards.</summary>
    public Deal As(string type, long extraCoins)
    {
        Para["type"] = type;
        Para["reward"] = PurchaseCompletion.DoDealReward(sku, extraCoins);
        return this;
    }

    /// <summary>Adds the sub-kind, where the package has one.</summary>
    public Deal Named()
    {
        if (sku.CoinSubType != "") Para["name"] = sku.CoinSubType;
        return this;
    }

    /// <summary>Adds parameters of the buyer's screen as they are.</summary>
    public Deal With(params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            if (Paras.TryGetValue(key, out var value)) Para[key] = value;
        return this;
    }

    /// <summary>Credits coins now and tells the server, once.</summary>
    /// <param name="reply">After the server's answer, unless it failed.</param>
    /// <param name="tells">Offers and shop hear of the purchase.</param>
    public Deal Credit(long coins, Action<Dict?>? reply = null, bool wait = false, bool tells = true)
    {
        UserProfile.Instance.IncreaseBalance(coins, AddCoinType.buy, Para, wait, Answer(reply, tells));
        return this;
    }

    public Deal CreditGems(long gems)
    {
        UserProfile.Instance.IncreaseGems(gems, AddCoinType.buy, Para, false, Answer(null));
        return this;
    }

    /// <summary>Shows the package with these coins.</summary>
    public void Show(long coins)
    {
        LastCoins = coins;
        IPurchaseDialogs.Current.ShowCoins(sku, coins);
    }

    /// <summary>The coins of the last purchase, for features that raise them afterwards.</summary>
    public static long LastCoins
    {
        get => StoreListener.GetInstance().LastCoins;
        set => StoreListener.GetInstance().LastCoins = value;
    }

    static WebRequestQMEvent Answer(Action<Dict?>? reply, bool tells = true) => new WebRequestQMEvent()
        .SetRequestCallBackWithOnEnd((userData, success) =>
    {
        if (!success) return;
        if (tells) Stage.Current.Bus.Send("PurchaseSuccessUpdateMsg", userData ?? []);
        reply?.Invoke(userData);
    });
}
