using Game.Actions;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>Banners, favourites, then all machines in the lobby's order.</summary>
public sealed class LobbyCardLoopItemData : LobbyCardLoopItemDataBase
{
    /// <summary>The machines in sight when the lobby opens.</summary>
    const int FirstSight = 8;

    /// <summary>Machines that stand elsewhere for the time being.</summary>
    public HashSet<string> LeftOut { get; set; } = [];

    protected override IEnumerable<LoopCardScrollItem> Entries()
    {
        var banners = LobbyCarouselAdsMgr.Instance.GetLobbyScrollRectAdUnitList();
        var carousel = LobbyCarouselAdsMgr.Instance.GetCarouselAdItemByAdPos(CarouselAdsPanelMgr.Position).Count > 0;
        if (carousel) yield return new CarouselAdLoopCardScrollItem(CarouselAdsPanelMgr.Position);
        foreach (var position in banners) yield return new CarouselAdLoopCardScrollItem(position);
        if (FavouriteCardScrollItem.ShowCondition()) yield return new FavouriteCardScrollItem();
        // There is room for one large picture at first sight, and a banner takes it.
        var small = carousel || banners.Count > 0 ? FirstSight : 0;
        foreach (var machine in DataConfigManager.GetInstance().slotOrderMachineConfigs)
            if (!LeftOut.Contains(machine.name))
                yield return new SlotLoopCardScrollItem(machine, small-- <= 0 && MachineArt.Of(machine.name).Large);
        yield return new ComingSoonScrollItem();
    }
}
