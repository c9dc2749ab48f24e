using System.Collections;
using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Game.Resources;

namespace Game.Shop;

/// <summary>The titles of the shop's events: each stands for three seconds and slides down for the next.</summary>
public sealed class ShopTitlePanel : Component
{
    const float MoveSpeed = 1.5f, Rest = 3;

    [Child("BGImage")] Node frame = null!;
    [Child("Default")] Node defaultTitle = null!;

    readonly List<Node> AdItemUIList = [];

    protected override void Created()
    {
        if (!GroupConfig.hasBuyCoinPack) Add(Templates.Load("ShopFirstTitle"));
        foreach (var item in ShopManager.Instance.GetShopAwardItemList()) Add(Make(item));
        defaultTitle.ActiveSelf = AdItemUIList.Count == 0;
        Place(0);
        if (AdItemUIList.Count > 1) Run(Turn());
    }

    static Node? Make(ShopAwardItem item)
    {
        if (item.TitlePath.Split('/')[^1] is { Length: > 0 } screen)
            return ResourceManager.LoadFromBundleAndInstantiate(item.TitlePath, item.BundleName)
                ?? (Templates.Has(screen) ? Templates.Load(screen) : null);
        var title = Templates.Load("ShopPictureTitle");
        ResourceManager.Instance.LoadResourceName(item.URL,
            picture => MonoFun.SetImage_Texture(title.Living()?.Get<Image>(), picture));
        return title;
    }

    void Add(Node? title)
    {
        if (title != null) AdItemUIList.Add(frame.Add(title).Stretch());
    }

    IEnumerator Turn()
    {
        while (true)
        {
            yield return Wait.Seconds(Rest);
            for (var moved = 0f; moved < 1; moved += Clock.Step * MoveSpeed)
            {
                Place(ActionCurve.EaseInOutCubic.At(moved));
                yield return null;
            }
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
            title.SetAnchors(new Vector2(0, i - moved), new Vector2(1, i + 1 - moved));
            title.ActiveSelf = i - moved < 1;
        }
    }
}
