using System.Numerics;
using Engine.Animation;
using Game.Actions.Awards;

namespace Game.Shop;

/// <summary>
/// The row under an offer that shows what else its package brings. It goes when something has been bought.
/// </summary>
public sealed class PurChaseBenefits : Component
{
    /// <summary>
    /// From the middle of the screen to just below the panel of an offer, which has one size in all windows.
    /// </summary>
    const float Below = 317, Rise = 105;

    List<AwardNode>? goodsNodes;
    Sku _sku = null!;
    string? _kind;
    List<string> _known = [];
    bool _sold;

    /// <summary>Stays after a purchase.</summary>
    public bool CanNotClose;

    protected override void Created()
    {
        Listen<Dict>("PurchaseSuccessUpdateMsg", PurchaseSuccess);
        MonoFun.FindButtonAndSetOnClick(Node, "MoreBtn", () => ShopMoreDialog.Show(goodsNodes));
    }

    /// <summary>Fills the row and puts it below the offer.</summary>
    public void PurchaseBenefits(Sku sku)
    {
        Node.LocalPosition -= new Vector2(0, Below);
        Follow(sku, null);
    }

    /// <param name="move">It rises to its place below the offer after the delay; else it shows where it is.</param>
    public void PurchaseBenefits(Sku sku, SkuType skuType, bool move, float delay)
    {
        InitGoodsItem(sku, skuType);
        if (!move || !Node.ActiveSelf) return;
        Node.ActiveSelf = false;
        Later.After(delay, () =>
        {
            if (this.Exists() && !_sold) Adatpt(Node);
        });
    }

    public void InitGoodsItem(Sku sku, SkuType skuType) => Follow(sku, skuType.ToString());

    void Follow(Sku sku, string? kind)
    {
        if (goodsNodes == null) this.After(1, Watch);
        (_sku, _kind) = (sku, kind);
        _known = Now() is { } now ? Goods.Told(now) : [];
        Fill(Goods.Of(sku, kind));
    }

    /// <summary>Promotions begin and end while the offer is open, and the server books those of the moment.</summary>
    void Watch()
    {
        if (_sold) return;
        this.After(1, Watch);
        // An order that is under way keeps what it was worth.
        if (StoreListener.GetInstance().IsBusy || Now() is not { } now) return;
        var (old, known) = (_known, Goods.Told(now));
        if (known.SequenceEqual(old)) return;
        _known = known;
        // The offer may show some of the package's own goods elsewhere.
        _sku.reward.RemoveAll(entry => Json.Write(entry) is var text && old.Contains(text) && !known.Contains(text));
        _sku.reward.AddRange(now.reward.Where(entry => !old.Contains(Json.Write(entry))));
        var shown = Node.ActiveSelf;
        Fill(Goods.Of(_sku, _kind));
        Node.ActiveSelf &= shown;
    }

    Sku? Now() => PaymentManager.GetInstance.FindSku(_sku.name, _sku.pid) is { } now && now.name == _sku.name
        ? now : null;

    static void Adatpt(Node row)
    {
        row.ActiveSelf = true;
        Tween.Run(-Below - Rise, -Below, 0.1f, y => row.LocalPosition = row.LocalPosition with { Y = y }, owner: row);
    }

    void Fill(List<AwardNode> goods)
    {
        goodsNodes = goods.FindAll(static node => node.HasIcon());
        for (var i = 0; Node.Find(FormattableString.Invariant($"item{i + 1}")) is { } slot; i++)
        {
            foreach (var old in slot.Children.ToList()) old.DestroyNow();
            slot.ActiveSelf = i < goodsNodes.Count;
            if (!slot.ActiveSelf) continue;
            // A kind's own line may be wider than the slot.
            var line = Goods.AddMore(goodsNodes[i], slot, Node);
            line.Scale = new(Math.Min(1, slot.Size.X / line.Size.X));
        }
        MonoFun.FindSceneObjectAndSetActive(Node, "MoreBtn", goodsNodes.Count > 2);
        Node.ActiveSelf = goodsNodes.Count > 0;
    }

    void PurchaseSuccess(Dict reply)
    {
        if (CanNotClose || goodsNodes == null) return;
        _sold = true;
        Node.ActiveSelf = false;
    }
}
