using Game.Actions;
using Game.Lobby;

namespace Spare.Lists;

/// <summary>The banners of a position side by side in a list, whose row is the template "ItemUI".</summary>
public sealed class LobbyLoopAdPanel : Component
{
    [Child] ListView mLoopListView = null!;

    public int adsPostion;

    protected override void Started()
    {
        var ads = LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(adsPostion);
        mLoopListView.Fill(ads.Count, (list, index) =>
        {
            var row = list.NewRow("ItemUI");
            row.Node.GetBelow<AdItemUI>()?.Node.DestroyNow();
            AdItemUI.Make(ads[index], row.Node);
            return row;
        });
    }
}
