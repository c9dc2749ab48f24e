/*
 * Lets the player gather a wheel's price from copies of spare cards. BrixaCardsStarSelectInit
 * makes a StarSelection, which holds the picks and their rules, and spawns one item per offered
 * card. Each tap changes the selection, and ShowState then redraws the items, the bar and the
 * buttons from it. Go closes the dialog and hands the same selection object to the wheel dialog.
 */
using Events.Album.Model;

namespace Events.Album.Wheel;

/// <summary>The player picks the spare cards that pay for a wheel. Nothing is spent until that turns.</summary>
public sealed class BrixaCardsStarSelectDialog : UIDialog
{
    readonly List<SelectCardItem> _items = [];
    StarSelection _selection = null!;
    int _price;
    bool _chosen;

    public void BrixaCardsStarSelectInit(BrixaCardStarWheel wheel)
    {
        var album = BrixaCardGameManager.Instance;
        _selection = new(album.Season, _price = wheel.starCount);
        Node.Write("ContentPanel/CoinsText", $"WIN UP TO {wheel.GetBestCoinsText()} COINS");
        Node.Write("ContentPanel/StarText/Text", (long)album.Season.GetMoreStarCount());
        Node.Switch("ContentPanel/Empty", _selection.Offered.Count == 0);
        foreach (var card in _selection.Offered)
        {
            var item = Node.Spawn("ContentPanel/ScrollView/Viewport/Content", "SelectCardItem");
            _items.Add(item.Get<SelectCardItem>()!);
            _items[^1].SelectCardItemInit(card, Then(() => _selection.Add(card)), Then(() => _selection.Sub(card)));
        }
        Node.OnTap("ContentPanel/BtnAutoSelect", Then(_selection.AutoSelect));
        Node.OnTap("ContentPanel/BtnCancel", Then(_selection.CancelAutoSelect));
        Node.OnTap("ContentPanel/BtnGo", () =>
        {
            // Once set it stays set, and Then ignores later taps, so the picks can't change after
            // they are handed on.
            _chosen |= MUIDisplayState == UIDisplayState.Normal;
            this.CloseThen(() =>
                album.Open<BrixaCardsStarWheelDialog>(dialog => dialog.BrixaCardsStarWheelInit(wheel, _selection)));
        });
        ShowState();

        // The dialog can still be tapped on its way out.
        Action Then(Action change) => () =>
        {
            if (_chosen) return;
            change();
            ShowState();
        };
    }

    void ShowState()
    {
        foreach (var item in _items) item.Show(_selection);
        var stars = _selection.Stars;
        // Capped at a full bar, as 103 stars on a price of 100 would give 1.03.
        Node.Get<SmoothBar>("ContentPanel/Slider")!.SetValueSmooth(Math.Min(1, (float)stars / _price));
        Node.Write("ContentPanel/Slider/Text", $"{stars} / {_price}");
        Node.Enable("ContentPanel/BtnGo", _selection.IsFullStar);
        Node.Enable("ContentPanel/BtnAutoSelect", !_selection.IsFullStar);
        // Taking back a single copy turns the automatic picks into hand picks, so this button then
        // returns in place of cancel.
        Node.Switch("ContentPanel/BtnAutoSelect", !_selection.IsAutomatic);
        Node.Switch("ContentPanel/BtnCancel", _selection.IsAutomatic);
        // Adding stops once the price is reached, but a card can overshoot it: at 98 of 100, one
        // worth 5 makes 103, and 3 are lost.
        Node.Switch("ContentPanel/TipPanel", stars > _price);
        Node.Write("ContentPanel/TipPanel/Text",
            $"<color=#CA0518>You are about to trade more than {_price} stars</color>\n"
            + $"{stars - _price} star{(stars - _price == 1 ? "" : "s")} will be lost. "
            + "Click Go to continue, or remove stars.");
    }
}
