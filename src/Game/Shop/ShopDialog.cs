using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Game.Actions;
using Game.Dialogs;
using Game.Lobby;

namespace Game.Shop;

/// <summary>
/// The shop: one strip with a banner, the packages of coins and of gems and the boosters, and tabs that lead to them.
/// </summary>
public sealed class ShopDialog : TradeUIDialog
{
    public const string OnShopAdDeleteMsg = "OnShopAdDeleteMsg";

    /// <summary>Where features put their buttons, by <see cref="AddButton"/>.</summary>
    public static readonly HookTable<ShopDialog> Opened = new("shop");

    const int AdPosition = 1001;
    static readonly string[] Tabs = ["Credits", "Gems", "Boosters"];

    [Child("ContentPanel/Tabs")] Toggle[] tabs = [];
    [Child("ContentPanel/ScrollView")] ScrollView view = null!;
    [Child("ContentPanel/ScrollView/Viewport/Content")] ShopViewPortAdapt strip = null!;
    [Child("ContentPanel/Left")] Node left = null!;
    [Child("ContentPanel/Right")] Node right = null!;

    readonly List<ShopCoinItem> _packages = [];
    readonly List<(Node Button, Func<bool> IsOn)> _passing = [];
    Motion? _slide;
    bool _following;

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
        InitShopAdStatus();
        Section(0, "ShopCoinItem", ShopManager.Packages("ShopPidData"), Fill);
        Section(1, "ShopGemItem", ShopManager.Packages("ShopGemData"), Fill);
        Section(2, "BoosterItemPanel", [.. BoosterItemPanel.OnSale],
            (cell, kind, _) => cell.Get<BoosterItemPanel>()!.Init(this, kind));
        foreach (var (i, tab) in tabs.Index())
            tab.Changed.Add(on =>
            {
                if (on && !_following) Slide(i, 0.45f);
            });
        view.Scrolled.Add(_ => OnValueChanged());
        view.DragBegan.Add(_ => StopSliding());
        Listen("PurchaseSuccessMsg", MakeWay);
        Opened.Run(this);
    }

    /// <summary>Puts a screen of 104 by 64 beside the tabs; many are drawn smaller.</summary>
    /// <param name="isOn">For what can end while the shop is open: the button goes with it.</param>
    public Node AddButton(string screen, Func<bool>? isOn = null)
    {
        var side = left.Children.Count < right.Children.Count ? left : right;
        var button = side.Add(Templates.Load(screen)!);
        if (isOn != null) _passing.Add((button, isOn));
        side.Scale = new(Math.Min(1, side.Size.X / side.Children.Sum(static other => other.Size.X + 8)));
        return button;
    }

    protected override void Started()
    {
        base.Started();
        strip.Arrange();
        PlayInAnimation(Math.Max(0, Array.IndexOf(Tabs,
            DictionaryUtil.GetDictStringByKey(qmAction?.para, "BtnMessageType", mBtnMessageType))));
        Balances.RollUp(Node);
        this.After(1, Watch);
    }

    /// <summary>On the player's first visit the strip rolls in from its far end, and shows all that it has.</summary>
    void PlayInAnimation(int tab)
    {
        var visits = AppStatistics.GetInstance();
        var first = visits.GetShowTime(nameof(ShopDialog)) < 1;
        if (first) visits.AddShowTimeAndSave(nameof(ShopDialog));
        Highlight(tab);
        strip.Offset = strip.StartOf(tab);
        if (!first || tab != 0) return;
        var cells = strip.Get<Group>()!;
        (strip.Offset, cells.Touch) = (strip.MaxOffset, false);
        Slide(0, 1, delay: 0.2f);
        this.After(1.2, () => cells.Touch = true);
    }

    /// <summary>Promotions begin and end while the shop is open, and the server books those of the moment.</summary>
    void Watch()
    {
        if (MakesWay) return;
        foreach (var (button, isOn) in _passing) button.ActiveSelf = isOn();
        // An order that is under way keeps what it was worth.
        if (!StoreListener.GetInstance().IsBusy)
        {
            _packages.ForEach(static cell => cell.Refresh());
            strip.Node.GetAllBelow<BoosterItem>().ForEach(static item => item.Refresh());
        }
        this.After(1, Watch);
    }

    void InitShopAdStatus()
    {
        if (LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(AdPosition).Count == 0) return;
        var ad = strip.Banner = strip.Node.Add(Templates.Load("ShopAdItem")!);
        ad.Get<CarouselAdUnitItem>()!.SetAdDeleteCallBack(() =>
        {
            Stage.Bus.Send(OnShopAdDeleteMsg);
            ad.ActiveSelf = false;
            strip.Arrange();
        });
    }

    /// <summary>Adds cells in the order of their list.</summary>
    /// <param name="fill">
    /// Also takes how large the package is among the others, from 0 to 1; false leaves the cell out.
    /// </param>
    void Section<T>(int tab, string screen, List<T> list, Func<Node, T, float, bool> fill)
    {
        var cells = new List<Node>();
        foreach (var (i, entry) in list.Index())
        {
            var cell = strip.Node.Add(Templates.Load(screen)!);
            cell.Name = FormattableString.Invariant($"{Tabs[tab]}{i + 1}");
            cell.ActiveSelf = fill(cell, entry, 1 - (float)i / Math.Max(1, list.Count - 1));
            if (cell.ActiveSelf) cells.Add(cell);
        }
        strip.AddSection(cells);
        tabs[tab].Node.ActiveSelf = cells.Count > 0;
    }

    bool Fill(Node cell, Dict package, float size)
    {
        var item = cell.Get<ShopCoinItem>()!;
        if (!item.Init(this, package, size)) return false;
        _packages.Add(item);
        return true;
    }

    /// <summary>Leads to a section. The one that is in view already gives a start, which says so.</summary>
    /// <param name="tab">As <see cref="mBtnMessageType"/>; others change nothing.</param>
    public void TurnTo(string tab)
    {
        if (Array.IndexOf(Tabs, tab) is not (>= 0 and var section)) return;
        if (MathF.Abs(strip.Offset - strip.StartOf(section)) < 1) strip.Offset += 30;
        Slide(section, 0.45f);
    }

    void Slide(int tab, float seconds, float delay = 0)
    {
        view.Stop();
        StopSliding();
        _slide = Tween.Run(strip.Offset, strip.StartOf(tab), seconds, to => strip.Offset = to,
            ActionCurve.EaseOutCubic, delay, owner: this).Then(() => _slide = null);
    }

    void StopSliding()
    {
        _slide?.Kill();
        _slide = null;
    }

    /// <summary>The tab follows the section in the middle of the view.</summary>
    void OnValueChanged()
    {
        if (_slide == null) Highlight(strip.SectionInTheMiddle);
    }

    void Highlight(int tab)
    {
        _following = true;
        tabs[tab].IsOn = true;
        _following = false;
    }

    /// <summary>Buys from a cell; the purchase tells where the shop was opened, unless it is of gems.</summary>
    internal void Purchase(Sku sku, Dict more)
    {
        // After a purchase the cells' prices and amounts may hold no more.
        if (MakesWay) return;
        more["source"] = "Shop";
        if (sku.CoinType != nameof(SkuType.Gem) && DictionaryUtil.GetObject(qmAction?.log, "PlaceMent") is { } place)
            more["PlaceMent"] = place;
        Buy(sku, more);
    }

    /// <summary>It makes way for the result of any purchase, also of one from a banner's dialog above it.</summary>
    void MakeWay()
    {
        (onClick, MakesWay) = (false, true);
        this.After(0.3, () => Close());
    }

    public override void GetParasDict_Error()
    {
        if (onClick) base.GetParasDict_Error();
    }

    protected override void Gone()
    {
        // Not when it was swept away with the scene, nor after cut prices: they beat the usual offer.
        if (onClick && !buyed && !Stage.Root.Destroyed && MUIDisplayState != UIDisplayState.Normal
            && !Terms.PriceCutRuns())
            Stage.Post(SlotEventPoint.OnShopClickClose);
        base.Gone();
    }
}
