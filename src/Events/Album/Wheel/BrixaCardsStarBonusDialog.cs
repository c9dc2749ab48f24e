using Events.Album.Model;

namespace Events.Album.Wheel;

/// <summary>The star wheels side by side, with their prices and best prizes.</summary>
public sealed class BrixaCardsStarBonusDialog : UIDialog
{
    static readonly string[] Palettes = ["stars1", "stars2", "stars3", "starsAce"];

    readonly List<(BrixaCardStarWheel Wheel, Node Tile)> _tiles = [];

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        foreach (var (i, wheel) in Album.Season.wheelStarList.Index())
        {
            var tile = Node.Spawn("ContentPanel/Wheels", "BrixaCardStarWheelItem");
            tile.Name = $"StarItem{i + 1}";
            tile.Dress("Plate", Palettes[i % Palettes.Length]);
            tile.Put("CoinsText", $"{wheel.GetBestCoinsText()} COINS");
            tile.Put("BtnStart/Text", AlbumViews.Coins(wheel.starCount));
            foreach (var (extra, slot) in wheel.Extras.Values.Zip(tile.Find("AwardPanel")!.Children))
            {
                slot.ActiveSelf = true;
                slot.Paint("", extra.Picture);
            }
            tile.Tap("BtnStart", () => Album.Open<BrixaCardsStarSelectDialog>(select => select.BrixaCardsStarSelectInit(wheel)));
            _tiles.Add((wheel, tile));
        }
        Listen(AlbumMsg.Changed, ShowState);
        ShowState();
    }

    void ShowState()
    {
        var season = Album.Season;
        var stars = season.GetMoreStarCount();
        Node.Put("ContentPanel/Stars/Text", $"YOU HAVE {AlbumViews.Coins(stars)}");
        foreach (var (wheel, tile) in _tiles)
        {
            tile.Show("Lock", wheel.ForMembers && !season.IsMember);
            tile.Enable("BtnStart", season.IsOpen(wheel) && stars >= wheel.starCount);
        }
        Node.Get<CountdownText>("ContentPanel/Today/Text")?.Stop();
        if (season.dailyWheelNum > 0) Node.Put("ContentPanel/Today/Text", AlbumViews.Spins(season.dailyWheelNum) + " LEFT TODAY");
        else CountdownText.Start(Node, "ContentPanel/Today/Text", ServerTime.Now.Date.AddDays(1), Album.AskStock, "NEXT IN {0}");
    }
}
