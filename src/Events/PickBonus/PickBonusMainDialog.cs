using System.Runtime.CompilerServices;
using Engine.Animation;
using Game.Slots.Data;

namespace Events.PickBonus;

/// <summary>After a special offer: one of seven cards adds its share to the coins, and may allow a second pick.</summary>
public sealed class PickBonusMainDialog : UIDialog
{
    public const string Key = "PickBonus";
    const int Cards = 7;

    [Child("ContentPanel/CoinsPanel/Text")] IncreaseText coinsText = null!;

    readonly List<int> mItemIndex = [];
    List<float> _row = [], vs = [];
    long mPickCoins;

    public long pickCoins { get; private set; }

    /// <summary>The purchase is booked at once, so that quitting can't lose it; the share follows.</summary>
    [ModuleInitializer]
    internal static void Register() => DealTable.Add(16, "pick bonus",
        static deal => deal.Sku.name.Contains("Special", StringComparison.Ordinal)
            && NormalFeatureManager.Instance.CheckNormalFeatureExist(Key),
        static deal =>
        {
            deal.As(deal.Sku.CoinType, deal.Coins).Named().Credit(deal.Coins);
            PickBonusMainDialog? shown = null;
            DialogManagerInstance.OpenNormalDialog<PickBonusMainDialog>(null,
                dialog => (shown = dialog).OpenPickBonus(deal.Coins),
                () => deal.Show(shown?.pickCoins ?? deal.Coins), atOnce: true);
        });

    public void OpenPickBonus(long coins)
    {
        bResponseBackButton = false;
        var strip = new RandomStrip<float>(QMConfig.Instant.GetListValue(Key, "Data") ?? []);
        var extra = QMConfig.Instant.GetListValue(Key, "ExtraCardData") is { } chance
            && new RandomStrip<bool>(chance).GetAndCreateOne();
        _row = [.. strip.CreateResult(Cards)];
        vs = [.. strip.CreateResult(extra ? 2 : 1)];
        (mPickCoins, pickCoins) = (coins, Raised(coins, vs));
        coinsText.SetTo(coins, 0.5f);
        foreach (var index in Enumerable.Range(0, Cards)) Card(index).OnTap("", () => Pick(index));
    }

    /// <summary>Shares count at their printed value: 0.15 is exactly that.</summary>
    static long Raised(long coins, IEnumerable<float> shares) =>
        (long)(coins * (1 + shares.Sum(static share => (decimal)share)));

    Node Card(int index) => Node.Find($"ContentPanel/Card{index}")!;

    void Pick(int index)
    {
        if (mItemIndex.Count == vs.Count || mItemIndex.Contains(index)) return;
        var won = vs[mItemIndex.Count];
        if (_row.IndexOf(won) is >= 0 and var twin && !mItemIndex.Contains(twin)) _row[twin] = _row[index];
        _row[index] = won;
        mItemIndex.Add(index);
        Turn(index, "wellReady");
        AudioEntity.Instance.PlayEffect("pick");
        coinsText.SetTo(Raised(mPickCoins, vs.Take(mItemIndex.Count)));
        Node.Write("ContentPanel/Text", mItemIndex.Count < vs.Count ? "EXTRA CARD! Pick once more." : "Well picked!");
        if (mItemIndex.Count < vs.Count) return;
        UserProfile.Instance.IncreaseBalance(pickCoins - mPickCoins, AddCoinType.PickBonusGame, [], false, null);
        this.After(1, () => Enumerable.Range(0, Cards).Except(mItemIndex).ToList().ForEach(i => Turn(i, "cardPocket")));
        this.After(3.5f, Close);
    }

    void Turn(int index, string style)
    {
        var card = Card(index);
        card.ScaleTo(new(0.02f, 1), 0.18).Then(() =>
        {
            card.Get<Image>("Face")!.Style = style;
            card.Switch("Icon", false);
            card.Write("Text", FormattableString.Invariant($"+{_row[index] * 100:0}%"));
            card.ScaleTo(new(1), 0.18);
        });
    }
}
