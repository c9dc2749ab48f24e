using System.Numerics;
using Engine.Animation;
using Engine.Controls;
using Game.Actions;
using Game.Dialogs;
using Game.Lobby;

namespace Game.Shop;

/// <summary>
/// The shop: one strip with a banner, the packages of coins and of gems and the boosters, and tabs that lead to them.
/// Cells read their packages as it opens.
/// </summary>
public sealed class ShopDialog : TradeUIDialog
{
    public const string OnShopAdDeleteMsg = "OnShopAdDeleteMsg";

    /// <summary>Where features put their buttons, by <see cref="AddButton"/>.</summary>
    public static readonly HookTable<ShopDialog> Opened = new("shop");

    const int AdPosition = 1001;
    const float Margin = 40, Gap = 24, UpperRow = 30, RowStep = 262;
    static readonly string[] Tabs = ["Credits", "Gems", "Boosters"];

    [Child("ContentPanel/Tabs")] Toggle[] tabs = [];
    [Child("ContentPanel/ScrollView")] ScrollView view = null!;
    [Child("ContentPanel/ScrollView/Viewport/Content")] Node content = null!;
    [Child("ContentPanel/Left")] Node left = null!;
    [Child("ContentPanel/Right")] Node right = null!;

    /// <summary>Where in the strip each tab's section begins.</summary>
    readonly float[] _starts = new float[3];
    Motion? _slide;
    bool _following;

    /// <summary>A purchase has been made: the cells' prices and amounts may hold no more.</summary>
    bool _stale;

    /// <summary>The open shop, if there is one.</summary>
    public static ShopDialog? Instance =>
        DialogManager.Instance.Showing.OfType<ShopDialog>().FirstOrDefault(static shop => shop.Exists());

    public static bool IsShowing => Instance != null;

    /// <summary>The player asked for it: leaving without a purchase brings an offer.</summary>
    public bool onClick { get; set; }

    /// <summary>The tab on which it opens, unless its action names one: "Credits", "Gems" or "Boosters".</summary>
    public string mBtnMessageType { get; set; } = "Credits";

    public override void InitUI()
    {
        base.InitUI();
        var end = InitShopAdStatus();
        end = Section(0, end, "ShopCoinItem", ShopManager.Packages("ShopPidData"), (cell, package, size) =>
            cell.Get<ShopCoinItem>()!.Init(this, package, size));
        end = Section(1, end, "ShopGemItem", ShopManager.Packages("ShopGemData"), (cell, package, size) =>
            cell.Get<ShopCoinItem>()!.Init(this, package, size));
        end = Section(2, end, "BoosterItemPanel", [.. BoosterItemPanel.OnSale],
            (cell, kind, _) => cell.Get<BoosterItemPanel>()!.Init(this, kind));
        content.SizeDelta = content.SizeDelta with { X = end };
        _starts[0] = 0;
        foreach (var (i, tab) in tabs.Index())
            tab.Changed.Add(on =>
            {
                if (on && !_following) Slide(i);
            });
        view.Scrolled.Add(_ => OnValueChanged());
        view.DragBegan.Add(_ => StopSliding());
        Listen("PurchaseSuccessMsg", MakeWay);
        Opened.Run(this);
    }

    /// <summary>
    /// Puts a screen beside the tabs, where there is room for four of 104 by 64; more are drawn smaller.
    /// </summary>
    public Node AddButton(string screen)
    {
        var side = left.Children.Count < right.Children.Count ? left : right;
        var button = side.Add(Templates.Load(screen)!);
        side.Scale = new(Math.Min(1, 2f / side.Children.Count));
        return button;
    }

    protected override void Started()
    {
        base.Started();
        var tab = Math.Max(0, Array.IndexOf(Tabs,
            DictionaryUtil.GetDictStringByKey(qmAction?.para, "BtnMessageType", mBtnMessageType)));
        Scroll(_starts[tab]);
        Highlight(tab);
        Balances.ShowNow(Node);
    }

    /// <returns>Where the packages begin.</returns>
    float InitShopAdStatus()
    {
        if (LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(AdPosition).Count == 0) return 0;
        var ad = Put("ShopAdItem", "ShopAdItem", 10, UpperRow);
        ad.Get<CarouselAdUnitItem>()!.SetAdDeleteCallBack(() =>
        {
            Stage.Bus.Send(OnShopAdDeleteMsg);
            ad.ActiveSelf = false;
        });
        return ad.Size.X - 10;
    }

    /// <summary>Lays cells out in two rows, in the order of their list.</summary>
    /// <param name="fill">Also takes how large the package is among the others, from 0 to 1; false hides the
    /// cell.</param>
    /// <returns>Where the section ends.</returns>
    float Section<T>(int tab, float start, string screen, List<T> list, Func<Node, T, float, bool> fill)
    {
        var (columns, end) = ((list.Count + 1) / 2, _starts[tab] = start);
        foreach (var (i, entry) in list.Index())
        {
            var x = start + Margin + i % columns * (ShopCoinItem.Width + Gap);
            var cell = Put(screen, FormattableString.Invariant($"{Tabs[tab]}{i + 1}"), x,
                UpperRow + i / columns * RowStep);
            cell.ActiveSelf = fill(cell, entry, 1 - (float)i / Math.Max(1, list.Count - 1));
            end = Math.Max(end, x + ShopCoinItem.Width + Margin);
        }
        tabs[tab].Node.ActiveSelf = list.Count > 0;
        return end;
    }

    Node Put(string screen, string name, float x, float y)
    {
        var cell = Templates.Load(screen)!;
        var size = cell.Size;
        cell.Name = name;
        cell.SetAnchors(Vector2.UnitY, Vector2.UnitY);
        (cell.SizeDelta, cell.AnchoredPosition) = (size, new(x + size.X / 2, -y - size.Y / 2));
        return content.Add(cell);
    }

    void Scroll(float to) =>
        content.AnchoredPosition = content.AnchoredPosition with { X = -Math.Clamp(to, 0,
            Math.Max(0, content.SizeDelta.X - view.ViewSize.X)) };

    void Slide(int tab)
    {
        view.Stop();
        StopSliding();
        _slide = Tween.Run(-content.AnchoredPosition.X, _starts[tab], 0.45f, Scroll, ActionCurve.EaseOutCubic,
            owner: this).Then(() => _slide = null);
    }

    void StopSliding()
    {
        _slide?.Kill();
        _slide = null;
    }

    /// <summary>The tab follows the section in the middle of the view.</summary>
    void OnValueChanged()
    {
        var middle = view.ViewSize.X / 2 - content.AnchoredPosition.X;
        if (_slide == null) Highlight(Math.Max(0, Array.FindLastIndex(_starts, start => start <= middle)));
    }

    void Highlight(int tab)
    {
        _following = true;
        tabs[tab].IsOn = true;
        _following = false;
    }

    /// <summary>Buys from a cell; the purchase tells where the shop was opened.</summary>
    internal void Purchase(Sku sku, Dict more)
    {
        if (_stale) return;
        more["source"] = "Shop";
        if (DictionaryUtil.GetObject(qmAction?.log, "PlaceMent") is { } place) more["PlaceMent"] = place;
        Buy(sku, more);
    }

    /// <summary>It makes way for the result of any purchase, also of one from a banner's dialog above it.</summary>
    void MakeWay()
    {
        (onClick, _stale) = (false, true);
        this.After(0.3, () => Close());
    }

    public override void GetParasDict_Error()
    {
        if (onClick) base.GetParasDict_Error();
    }

    protected override void Gone()
    {
        // Not when it was swept away with the scene.
        if (onClick && !buyed && !Stage.Root.Destroyed && MUIDisplayState != UIDisplayState.Normal)
            Stage.Post(SlotEventPoint.OnShopClickClose);
        base.Gone();
    }
}
