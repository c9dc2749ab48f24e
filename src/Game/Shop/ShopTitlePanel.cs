/*
 * Created collects the titles, places them and starts Turn, which runs until no title is left.
 * AdItemUIList is the order of display, with the title in view at index 0, and Turn moves that one
 * to the end after each slide. _items links a title to its event's item, which DropEnded asks
 * whether it still holds.
 */
using System.Collections;
using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Game.Resources;

namespace Game.Shop;

/// <summary>
/// The titles of the shop's events: each stands for three seconds and slides down for the next. They go with their
/// event.
/// </summary>
public sealed class ShopTitlePanel : Component
{
    const float MoveSpeed = 1.5f, Rest = 3;

    [Child("BGImage")] Node frame = null!;
    [Child("Default")] Node defaultTitle = null!;

    readonly List<Node> AdItemUIList = [];
    readonly Dictionary<Node, ShopAwardItem> _items = [];

    protected override void Created()
    {
        // This title gets no entry in _items, so DropEnded leaves it in place.
        if (!GroupConfig.hasBuyCoinPack) Add(Templates.Load("ShopFirstTitle"));
        foreach (var item in ShopManager.Instance.GetShopAwardItemList())
            if (Add(Make(item)) is { } title) _items[title] = item;
        defaultTitle.ActiveSelf = AdItemUIList.Count == 0;
        Place(0);
        Run(Turn());
    }

    static Node? Make(ShopAwardItem item)
    {
        // "shop/Spring" gives "Spring", which also names the template used when the bundle yields
        // nothing. An empty last part leads to the picture title below.
        if (item.TitlePath.Split('/')[^1] is { Length: > 0 } screen)
            return ResourceManager.LoadFromBundleAndInstantiate(item.TitlePath, item.BundleName)
                ?? (Templates.Has(screen) ? Templates.Load(screen) : null);
        var title = Templates.Load("ShopPictureTitle");
        ResourceManager.Instance.LoadResourceName(item.URL,
            picture => MonoFun.SetImage_Texture(title.Living()?.Get<Image>(), picture));
        return title;
    }

    Node? Add(Node? title)
    {
        if (title != null) AdItemUIList.Add(frame.Add(title).Stretch());
        return title;
    }

    void DropEnded()
    {
        // FindAll returns a list of its own, so titles can be removed from AdItemUIList inside the
        // loop. A title without an item compares null with false and stays.
        foreach (var title in AdItemUIList.FindAll(title => _items.GetValueOrDefault(title)?.CheckSatisfy == false))
        {
            AdItemUIList.Remove(title);
            title.Destroy();
        }
        defaultTitle.ActiveSelf = AdItemUIList.Count == 0;
        Place(0);
    }

    IEnumerator Turn()
    {
        while (AdItemUIList.Count > 0)
        {
            yield return Wait.Seconds(Rest);
            DropEnded();
            // A single title doesn't slide, but its event is still checked after each rest.
            if (AdItemUIList.Count < 2) continue;
            for (var moved = 0f; moved < 1; moved += Clock.Step * MoveSpeed)
            {
                Place(ActionCurve.EaseInOutCubic.At(moved));
                yield return null;
            }
            // The loop ends before Place has seen 1. Rotating the list and placing it at 0
            // completes the slide, with the next title exactly in the frame.
            AdItemUIList.Add(AdItemUIList[0]);
            AdItemUIList.RemoveAt(0);
            Place(0);
        }
    }

    /// <param name="moved">How far the first has gone, in heights of the frame.</param>
    void Place(float moved)
    {
        foreach (var (i, title) in AdItemUIList.Index())
        {
            // At 0.25 the first title spans -0.25 to 0.75 of the frame and the second 0.75 to
            // 1.75. The third starts at 1.75, outside the frame, and is switched off.
            title.SetAnchors(new Vector2(0, i - moved), new Vector2(1, i + 1 - moved));
            title.ActiveSelf = i - moved < 1;
        }
    }
}
