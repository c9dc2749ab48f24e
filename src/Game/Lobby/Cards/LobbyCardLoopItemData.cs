using Game.Actions;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>Banners, favourites, then all machines in the lobby's order.</summary>
public sealed class LobbyCardLoopItemData : LobbyCardLoopItemDataBase
{
    protected override IEnumerable<LoopCardScrollItem> Entries()
    {
        foreach (var position in LobbyCarouselAdsMgr.Instance.GetLobbyScrollRectAdUnitList()) yield return new CarouselAdLoopCardScrollItem(position);
        if (FavouriteCardScrollItem.ShowCondition()) yield return new FavouriteCardScrollItem();
        foreach (var machine in DataConfigManager.GetInstance().slotOrderMachineConfigs) yield return new SlotLoopCardScrollItem(machine);
        yield return new ComingSoonScrollItem();
    }
}
