/*
 * Fills one wheel's entry and opens the card selection for that wheel on a tap. InitUI binds the
 * wheel and listens for AlbumMsg.Changed, on which Refresh redraws the lock and the start button.
 * Update watches the lock and sends that same message when it flips, so the item redraws through
 * the same path as other listeners.
 */
using Events.Album.Model;

namespace Events.Album.Wheel;

/// <summary>One star wheel with its price and best prizes; it leads to the cards that are to pay for it.</summary>
public sealed class BrixaCardStarWheelItem : Component
{
    static readonly string[] Palettes = ["stars1", "stars2", "stars3", "starsAce"];

    BrixaCardStarWheel? _wheel;
    bool _locked;

    /// <summary>A membership may end while the wheels are looked at.</summary>
    protected override void Update()
    {
        // _locked keeps the last state seen, so the message goes out once per change. Before
        // InitUI there is no wheel to check.
        if (Stage.Clock.Frame % 15 != 0 || _wheel == null || _wheel.IsLocked == _locked) return;
        _locked = _wheel.IsLocked;
        Stage.Bus.Send(AlbumMsg.Changed);
    }

    public void InitUI(BrixaCardStarWheel wheel, int index)
    {
        var album = BrixaCardGameManager.Instance;
        Node.Name = $"StarItem{index + 1}";
        Node.Dress("Plate", Palettes[index % Palettes.Length]);
        Node.Write("CoinsText", $"{wheel.GetBestCoinsText()} COINS");
        Node.Write("BtnStart/Text", AlbumViews.Coins(wheel.starCount));
        // Zip stops at the shorter side, so with two extras and three slots the third slot is left
        // as it was.
        foreach (var (extra, slot) in wheel.Extras.Values.Zip(Node.Find("AwardPanel")!.Children))
        {
            slot.ActiveSelf = true;
            slot.Paint("", extra.Picture);
        }
        Node.OnTap("BtnStart",
            () => album.Open<BrixaCardsStarSelectDialog>(select => select.BrixaCardsStarSelectInit(wheel)));
        Listen(AlbumMsg.Changed, Refresh);
        (_wheel, _locked) = (wheel, wheel.IsLocked);
        Refresh();

        void Refresh()
        {
            Node.Switch("Lock", wheel.IsLocked);
            Node.Enable("BtnStart", album.Season.IsOpen(wheel) && album.Season.GetMoreStarCount() >= wheel.starCount);
        }
    }
}
