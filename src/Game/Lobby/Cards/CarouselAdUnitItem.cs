using System.Numerics;
using Engine.Graphics;
using Engine.Input;
using Game.Actions;

namespace Game.Lobby;

/// <summary>
/// The banners of one position: they follow each other to the left without end, with a dot for each. A banner is made
/// when it first comes into sight.
/// </summary>
public class CarouselAdUnitItem : LoopCardScrollItemUI
{
    /// <summary>Banners have come or gone.</summary>
    public const string RefreshAds = "RefreshAds";

    const float DotStep = 20;

    readonly Dictionary<CarouselAdItem, AdItemUI> _banners = [];
    List<CarouselAdItem> _ads = [];
    Action? mDeleteCallBack;
    float _from, _to, _moved = 1, _rested;

    [Child("Strip")] protected Node adItemUIParent = null!;
    [Child("Dots")] Node indexPointParent = null!;
    [Child("Dots/Dot")] Node pointPrefab = null!;

    /// <summary>Seconds for a slide, and between two.</summary>
    public float MoveTime = 0.6f, RestTime = 3;

    /// <summary>Set by the lobby's list, or by a screen that holds a unit of its own.</summary>
    public int adsPostion = -1;

    /// <summary>The ad in view, or the one that is coming.</summary>
    public CarouselAdItem? Current => _ads.Count == 0 ? null : _ads[Wrap((int)_to)];
    public int Count => _ads.Count;

    /// <summary>Counted in banners; between two whole numbers both are in sight.</summary>
    protected float Place { get; private set; }

    /// <summary>A finger keeps it from moving on.</summary>
    protected bool Held { get; set; }

    protected override void Created()
    {
        Listen<string>(LobbyCarouselAdsMgr.RefreshCarouseAd, _ => Check());
        Listen(RefreshAds, () =>
        {
            var had = _ads.Count > 0;
            InitAdsElements();
            if (had && _ads.Count == 0) mDeleteCallBack?.Invoke();
        });
        if (adsPostion >= 0) InitAdsElements();
    }

    /// <summary>Told when the position has nothing left to show.</summary>
    public void SetAdDeleteCallBack(Action? callback) => mDeleteCallBack = callback;

    public override void RefreshUI(LoopCardScrollItem[] entries, int index)
    {
        adsPostion = ((CarouselAdLoopCardScrollItem)entries[0]).nPostion;
        InitAdsElements();
    }

    /// <summary>Reads the position's ads anew. The one in view stays there if it still holds.</summary>
    public void InitAdsElements()
    {
        var ads = LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(adsPostion);
        if (ads.SequenceEqual(_ads)) return;
        foreach (var gone in _ads.Except(ads))
            if (_banners.Remove(gone, out var banner)) banner.Node.Destroy();
        var stays = Current is { } current ? Math.Max(0, ads.IndexOf(current)) : 0;
        (_ads, _to, _moved, _rested) = (ads, stays, 1, 0);
        ModifyPosition(stays);
        ShowDots();
    }

    bool Pointed => InputService.Of(Stage).Pointer.Over?.IsUnder(Node) == true;

    protected override void Update()
    {
        // A banner that slid away from under the finger would lose its tap.
        if (Held || InputService.Of(Stage).Pointer.Pressed?.IsUnder(Node) == true) return;
        if (_moved < 1)
        {
            _moved = MathF.Min(1, _moved + Clock.Step / MoveTime);
            // After a swipe it is under way already.
            var curve = _from % 1 == 0 ? ActionCurve.EaseInOutCubic : ActionCurve.EaseOutCubic;
            ModifyPosition(float.Lerp(_from, _to, curve.At(_moved)));
        }
        else if (!Pointed && (_rested += Clock.Step) >= RestTime)
        {
            _rested = 0;
            Check();
            if (_ads.Count > 1) SlideTo(_to + 1);
        }
    }

    protected void SlideTo(float place)
    {
        (_from, _to, _moved, _rested) = (Place, place, 0, 0);
        ShowDots();
    }

    /// <summary>Shows the one or two banners at a place.</summary>
    protected void ModifyPosition(float place)
    {
        Place = place;
        if (_ads.Count == 0) return;
        var first = (int)MathF.Floor(place);
        var (left, right) = (Banner(first), place > first ? Banner(first + 1) : null);
        foreach (var banner in _banners.Values) banner.Node.ActiveSelf = banner == left || banner == right;
        right?.Node.SetAnchors(new Vector2(first + 1 - place, 0), new Vector2(first + 2 - place, 1));
        left?.Node.SetAnchors(new Vector2(first - place, 0), new Vector2(first + 1 - place, 1));
    }

    int Wrap(int place) => (place % _ads.Count + _ads.Count) % _ads.Count;

    AdItemUI? Banner(int place)
    {
        var ad = _ads[Wrap(place)];
        if (!_banners.TryGetValue(ad, out var banner) && (banner = AdItemUI.Make(ad, adItemUIParent)) != null)
            _banners[ad] = banner;
        return banner;
    }

    void Check()
    {
        if (_ads.Count == 0) return;
        InitAdsElements();
        if (_ads.Count > 0) return;
        Stage.Bus.Send(RefreshAds);
        mDeleteCallBack?.Invoke();
    }

    void ShowDots()
    {
        indexPointParent.ActiveSelf = _ads.Count > 1;
        if (_ads.Count < 2) return;
        while (indexPointParent.Children.Count < _ads.Count) indexPointParent.Add(Copy.Of(pointPrefab));
        indexPointParent.Scale = new(MathF.Min(1, (adItemUIParent.Size.X - 2 * DotStep) / (_ads.Count * DotStep)));
        for (var i = 0; i < indexPointParent.Children.Count; i++)
        {
            var dot = indexPointParent.Children[i];
            dot.ActiveSelf = i < _ads.Count;
            if (dot.Get<Image>() is { } image) image.Alpha = i == Wrap((int)_to) ? 1 : 0.35f;
        }
    }
}
