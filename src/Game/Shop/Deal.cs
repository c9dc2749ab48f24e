using Game.Actions;

namespace Game.Shop;

/// <summary>
/// One successful purchase on its way to the player: what the server is told, what is credited, what shows.
/// </summary>
public sealed class Deal(PurchaseResult result, Sku sku)
{
    /// <summary>What waits for the server's answer; null once that has come.</summary>
    List<Action<Dict?>>? _waiting = [];

    public PurchaseResult Result => result;
    public Sku Sku => sku;

    /// <summary>What the buyer's screen sent along.</summary>
    public Dict Paras => result.paras;

    /// <summary>Goes to the server with the credit.</summary>
    public Dict Para { get; } = [];

    /// <summary>The coins of the package, and no fewer than at the tap; the piggy bank sets its own.</summary>
    public long Coins { get; set; } = Math.Max(sku.finalCoins, DictionaryUtil.GetLongByKey(result.paras, "coins"));

    public long Gems { get; } = Math.Max(sku.finalGems, DictionaryUtil.GetLongByKey(result.paras, "gems"));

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
    /// <param name="gems">Credited with them.</param>
    public Deal Credit(long coins, Action<Dict?>? reply = null, bool wait = false, bool tells = true, long gems = 0)
    {
        PurchaseDialogs.Note(sku, coins);
        UserProfile.Instance.IncreaseBalanceAndGems(coins, gems, AddCoinType.buy, Para, wait, Answer(reply, tells));
        return this;
    }

    public Deal CreditGems(long gems)
    {
        PurchaseDialogs.Note(sku, gems);
        UserProfile.Instance.IncreaseGems(gems, AddCoinType.buy, Para, false, Answer(null));
        return this;
    }

    /// <summary>Shows the package with these coins.</summary>
    public void Show(long coins) =>
        Tell("coins", coins, booked => IPurchaseDialogs.Current.ShowCoins(sku, sku.Paid = booked));

    public void ShowGems() => Tell("gems", Gems, booked => IPurchaseDialogs.Current.ShowGems(sku, booked));

    /// <summary>For packages whose own screen shows what they pay: it is gone when the game has begun anew.</summary>
    public void ShowIfResumed()
    {
        if (result.IsResumed) Show(0);
        else TellGems();
    }

    /// <summary>Its own screen has added to it, and will show this sum; else the next start does.</summary>
    /// <param name="with">Another purchase that is shown together with it.</param>
    public static void Raise(Sku sku, long coins, Sku? with = null)
    {
        PurchaseDialogs.Note(sku, coins);
        if (with != null) PurchaseDialogs.Forget(with.Order);
    }

    /// <summary>What it has brought waits for the player, however often the game begins anew.</summary>
    public Deal Kept()
    {
        PurchaseDialogs.Forget(sku.Order);
        TellGems();
        return this;
    }

    /// <summary>Those that a sale has added: the package's own screen doesn't show them.</summary>
    void TellGems() => _waiting?.Add(static _ => UserProfile.Instance.JustSendMessageGems());

    /// <summary>What an order of an earlier run was worth, only the server knows.</summary>
    void Tell(string kind, long amount, Action<long> show)
    {
        if (!result.IsResumed || _waiting == null) show(amount);
        else _waiting.Add(reply =>
        {
            if (DictionaryUtil.GetListValue(reply, PackageAmounts.Booked, "goods") is { } goods)
                PaymentManager.GetInstance.SetGoods(sku, goods);
            var booked = DictionaryUtil.GetLongValue(reply, amount, PackageAmounts.Booked, kind);
            if (booked > 0) show(booked);
            else IPurchaseDialogs.Current.ShowAwards(sku);
        });
    }

    WebRequestQMEvent Answer(Action<Dict?>? reply, bool tells = true) => new WebRequestQMEvent()
        .SetRequestCallBackWithOnEnd((userData, success) =>
    {
        (var waiting, _waiting) = (_waiting, null);
        if (!success) return;
        sku.IsExtra = DictionaryUtil.GetBoolValue(userData, false, PackageAmounts.Booked, "isExtra");
        if (tells) Stage.Current.Bus.Send("PurchaseSuccessUpdateMsg", userData ?? []);
        reply?.Invoke(userData);
        waiting?.ForEach(show => show(userData));
    });
}
