/*
 * Takes the machines in the configured slot order, keeps the favourites as large cards, and ends
 * with the note, which stands alone when there are none.
 */
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>The favourite machines alone.</summary>
public sealed class FavouriteCardLoopItem : LobbyCardLoopItemDataBase
{
    protected override IEnumerable<LoopCardScrollItem> Entries() =>
        DataConfigManager.GetInstance().slotOrderMachineConfigs.Where(static m =>
            LobbyModelCardManager.Instance.CheckMachineIsInFavourite(m.name))
            .Select(static m => (LoopCardScrollItem)new SlotLoopCardScrollItem(m, large: true))
            .Append(new FavouritesNoteScrollItem());
}
