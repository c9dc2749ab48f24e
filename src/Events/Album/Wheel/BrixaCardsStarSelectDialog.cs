using Events.Album.Model;

namespace Events.Album.Wheel;

/// <summary>The player picks the spare cards that pay for a wheel. Nothing is spent until that turns.</summary>
public sealed class BrixaCardsStarSelectDialog : UIDialog
{
    readonly List<BrixaCardItemUI> _items = [];
    StarSelection _selection = null!;
    int _price;

    public void BrixaCardsStarSelectInit(BrixaCardStarWheel wheel)
    {
        var album = BrixaCardGameManager.Instance;
        _selection = new(album.Season, _price = wheel.starCount);
        Node.Put("ContentPanel/CoinsText", $"WIN UP {wheel.GetBestCoinsText()} COINS");
        Node.Show("ContentPanel/Empty", _selection.Offered.Count == 0);
        foreach (var card in _selection.Offered)
        {
            var item = Node.Spawn("ContentPanel/ScrollView/Viewport/Content", "SelectCardItem");
            _items.Add(BrixaCardItemUI.Make(item, "Card", card));
            item.Tap("BtnAdd", Then(() => _selection.Add(card)));
            item.Tap("BtnSub", Then(() => _selection.Sub(card)));
        }
        Node.Tap("ContentPanel/BtnAutoSelect", Then(_selection.AutoSelect));
        Node.Tap("ContentPanel/BtnCancel", Then(_selection.CancelAutoSelect));
        Node.Tap("ContentPanel/BtnGo", () => this.CloseThen(() =>
            album.Open<BrixaCardsStarWheelDialog>(dialog => dialog.BrixaCardsStarWheelInit(wheel, _selection))));
        ShowState();

        Action Then(Action change) => change + ShowState;
    }

    void ShowState()
    {
        foreach (var view in _items)
        {
            var (card, item) = (view.mBrixaCard!, view.Node.Parent!.Parent!);
            var picked = _selection.Picked(card);
            view.Mark(false, card.MoreCardCount() - picked);
            item.Put("Text", $"{picked}");
            item.Show("Picked", picked > 0);
            item.Enable("BtnAdd", _selection.CanAdd(card));
            item.Enable("BtnSub", picked > 0);
        }
        var stars = _selection.Stars;
        Node.Get<SmoothBar>("ContentPanel/Slider")!.SetValueSmooth(Math.Min(1, (float)stars / _price));
        Node.Put("ContentPanel/Slider/Text", $"{stars} / {_price}");
        Node.Enable("ContentPanel/BtnGo", _selection.IsFullStar);
        Node.Enable("ContentPanel/BtnAutoSelect", !_selection.IsFullStar);
        Node.Show("ContentPanel/BtnAutoSelect", !_selection.IsAutomatic);
        Node.Show("ContentPanel/BtnCancel", _selection.IsAutomatic);
        Node.Show("ContentPanel/TipPanel", stars > _price);
        Node.Put("ContentPanel/TipPanel/Text", $"<color=#CA0518>You are about to trade more than {_price} stars</color>\n"
            + $"{stars - _price} stars will be lost.Click Go to continue, or remove stars.");
    }
}
