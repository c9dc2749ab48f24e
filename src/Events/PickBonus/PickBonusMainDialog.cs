using System.Runtime.CompilerServices;
using Game.Slots.Data;

namespace Events.PickBonus;

/// <summary>
/// After a special offer: one of seven cards adds its share to the coins, and may allow a second pick.
/// </summary>
public sealed class PickBonusMainDialog : UIDialog
{
    public const string Key = "PickBonus";

    [Child("ContentPanel/CoinsPanel/Text")] IncreaseText coinsText = null!;
    readonly List<PickBonusWeightItem> _picked = [];
    List<PickBonusWeightItem> _cards = [];

    /// <summary>The shares that the picks win, in their order: two when the first brings the extra card.</summary>
    List<float> vs = [];
    Sku? _sku;
    long mPickCoins;
    bool _hasExtraCard;

    public long pickCoins { get; private set; }

    /// <summary>
    /// The purchase is booked at once, so that quitting can't lose it; the share follows. For one of an earlier run the
    /// server draws it.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => DealTable.Add(16, "pick bonus",
        static deal => deal.Sku.name.Contains("Special", StringComparison.Ordinal) && !deal.Result.IsResumed
            && NormalFeatureManager.Instance.CheckNormalFeatureExist(Key),
        static deal =>
        {
            deal.As(deal.Sku.CoinType, deal.Coins).Named().Credit(deal.Coins);
            PickBonusMainDialog? shown = null;
            new PlainEvent(Key).Open<PickBonusMainDialog>("Main",
                dialog => (shown = dialog).OpenPickBonus(deal.Sku, deal.Coins),
                () => deal.Show(shown?.pickCoins ?? deal.Coins));
        });

    public void OpenPickBonus(Sku bought, long coins)
    {
        (bResponseBackButton, _sku, mPickCoins, pickCoins) = (false, bought, coins, coins);
        if (QMConfig.Instant.GetListValue(Key, "Data") is not { Count: > 0 } data)
        {
            ForceClose();
            return;
        }
        var (randomStrip, chance) = (new RandomStrip<float>(data), QMConfig.Instant.GetListValue(Key, "ExtraCardData"));
        _hasExtraCard = chance != null;
        _cards = Node.GetAllBelow<PickBonusWeightItem>();
        foreach (var (card, share) in _cards.Zip(randomStrip.CreateResult(_cards.Count)))
        {
            card.SetValueText(share);
            card.Node.OnTap("", () => Pick(card));
        }
        vs = [.. randomStrip.CreateResult(chance != null && new RandomStrip<bool>(chance).GetAndCreateOne() ? 2 : 1)];
        coinsText.SetTo(coins, 0.5f);
    }

    void Pick(PickBonusWeightItem card)
    {
        if (_picked.Count == vs.Count || _picked.Contains(card)) return;
        var won = vs[_picked.Count];
        _picked.Add(card);
        var others = _cards.Except(_picked).ToList();
        // The row keeps each of its values once.
        others.Find(other => other.value == won)?.SetValueText(card.value);
        card.SetValueText(won);
        card.PlayAnimation("open");
        AudioEntity.Instance.PlayEffect("pick");
        // Shares count at their printed value: 0.15 is exactly that.
        var raised = (long)(mPickCoins * (1 + vs.Take(_picked.Count).Sum(static share => (decimal)share)));
        this.After(0.5f, () => Fly(card, raised));
        if (_picked.Count < vs.Count)
        {
            card.OnExtraCard();
            Node.Write("ContentPanel/Text", "EXTRA CARD! Pick once more.");
            return;
        }
        if (vs.Count == 1 && _hasExtraCard) others[Stage.Random.Next(others.Count)].OnExtraCard();
        Node.Write("ContentPanel/Text", "Well picked!");
        pickCoins = raised;
        Deal.Raise(_sku!, raised);
        UserProfile.Instance.IncreaseBalance(pickCoins - mPickCoins, AddCoinType.PickBonusGame, [], false, null);
        this.After(1, () => others.ForEach(static other => other.PlayAnimation("blackopen")));
        this.After(3.8f, Close);
    }

    void Fly(PickBonusWeightItem card, long total)
    {
        var share = card.Node.Find("WinItem/Text");
        new FlyBezier(share) { timeRange = new(0.5f) }.CreateCoinBezierFrom(share, coinsText.Node, null, 1);
        AudioEntity.Instance.PlayEffect("fly");
        this.After(0.5f, () => coinsText.SetTo(total));
    }
}
