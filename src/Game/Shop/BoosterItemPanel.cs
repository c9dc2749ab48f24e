/*
 * Builds one booster's panel from the table of looks and the packages on sale. Init fills both
 * sides, then adds a BoosterItem page per package and drops those that find no package; its result
 * tells whether a page is left. Turn swaps the two sides.
 */
using Engine.Graphics;

namespace Game.Shop;

/// <summary>One booster in the shop: its packages to turn through, and on the back what it does.</summary>
public sealed class BoosterItemPanel : Component
{
    /// <summary>
    /// The order here is the order in which OnSale yields the boosters. Init indexes the table
    /// directly, so a BoosterType without an entry would throw.
    /// </summary>
    static readonly OrderedDictionary<BoosterType, (string Name, string Palette, string Text)> Looks = new()
    {
        [BoosterType.BoosterBundle] = ("BOOSTER BUNDLE", "shop-popular",
            "Level Blast, Double XP and Turbo in one. Your first bundle lasts twice as long."),
        [BoosterType.LevelBlast] = ("LEVEL BLAST", "shop-coins",
            "Every level that you finish pays twice its coins, every tenth thirty times."),
        [BoosterType.DoubleXp] = ("DOUBLE XP", "event-cards",
            "Every spin counts twice on the way to your next level."),
        [BoosterType.Turbo] = ("TURBO", "event-missions", "Your super coins are ready in half the time."),
        [BoosterType.SuperDice] = ("SUPER DICE", "event-league", "A die multiplies your super coins, by up to 100."),
        [BoosterType.PowerWheel] = ("POWER WHEEL", "event-piggy", "The mega wheel pays more."),
    };

    /// <summary>
    /// Where is lazy, so each enumeration asks for the packages of that moment.
    /// </summary>
    internal static IEnumerable<BoosterType> OnSale =>
        Looks.Keys.Where(static kind => ShopManager.Packages("ShopBooster", kind.ToString()).Count > 0);

    /// <returns>False when none of its packages is on sale.</returns>
    internal bool Init(ShopDialog shop, BoosterType boosterType)
    {
        var (name, palette, text) = Looks[boosterType];
        Get<Image>()!.Palette = palette;
        MonoFun.FindTextAndSetText(Node, "Label/Text", name);
        MonoFun.FindImageAndSetTexture(Node, "Art/Hero",
            TypeUtil.LoadAwardIconByName(boosterType.ToString()) ?? "gift");
        // The same test as in BoosterItem.Init, so the title goes with the first bundle's package.
        MonoFun.FindSceneObjectAndSetActive(Node, "Title",
            boosterType == BoosterType.BoosterBundle && GroupConfig.firstBoosterBundle == 0);
        MonoFun.FindTextAndSetText(Node, "TextPanel/Text", text);
        MonoFun.FindButtonAndSetOnClick(Node, "ItemPanel/InfoBtn", () => Turn(back: true));
        MonoFun.FindButtonAndSetOnClick(Node, "TextPanel/BackBtn", () => Turn(back: false));
        var pages = Node.Find("ItemPanel/Pages")!;
        foreach (var package in ShopManager.Packages("ShopBooster", boosterType.ToString()))
        {
            var item = pages.Add(Templates.Load("BoosterItem")!).Stretch();
            // The page is already among the children when Init runs; one that is refused has to go
            // at once, or the count below would include it.
            if (!item.Get<BoosterItem>()!.Init(shop, ShopManager.SkuOf(package), boosterType)) item.DestroyNow();
        }
        Node.Find("ItemPanel")!.Get<ShopBuffPanel>()!.Begin();
        return pages.Children.Count > 0;
    }

    /// <summary>
    /// With back true, ItemPanel is hidden and TextPanel fades in; with false, the reverse.
    /// </summary>
    void Turn(bool back)
    {
        var (front, text) = (Node.Find("ItemPanel"), Node.Find("TextPanel"));
        (back ? front : text)?.ActiveSelf = false;
        Fade.In(back ? text : front);
    }
}
