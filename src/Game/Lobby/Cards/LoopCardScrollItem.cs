using Game.Actions;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>An entry of the lobby's list.</summary>
public abstract class LoopCardScrollItem
{
    /// <summary>Fills a column of its own; others share one.</summary>
    public virtual bool IsTall => true;
}

/// <summary>The banners of one position.</summary>
public sealed class CarouselAdLoopCardScrollItem(int position) : LoopCardScrollItem
{
    public int nPostion => position;
}

/// <summary>The strip of favourite machines.</summary>
public sealed class FavouriteCardScrollItem : LoopCardScrollItem
{
    public static bool ShowCondition() => LobbyModelCardManager.Instance.GetLevelLimit();
}

public sealed class SlotLoopCardScrollItem(MachineConfig machine) : LoopCardScrollItem
{
    readonly bool _large = MachineArt.Of(machine.name).Large;

    public MachineConfig mMachineConfig => machine;
    public override bool IsTall => _large;
}

/// <summary>Says that more machines will come.</summary>
public sealed class ComingSoonScrollItem : LoopCardScrollItem
{
    public override bool IsTall => false;
}

/// <summary>The entries of one form of the list, and how they share its columns.</summary>
public abstract class LobbyCardLoopItemDataBase
{
    public List<LoopCardScrollItem> mLoopCardScrollItem { get; } = [];

    /// <summary>One tall entry each, or up to two others, one above the other.</summary>
    public List<LoopCardScrollItem[]> Columns { get; } = [];

    public void InitLoopCardScrollItem()
    {
        mLoopCardScrollItem.Clear();
        mLoopCardScrollItem.AddRange(Entries());
        Columns.Clear();
        var open = -1;
        foreach (var entry in mLoopCardScrollItem)
        {
            if (!entry.IsTall && open >= 0)
            {
                Columns[open] = [Columns[open][0], entry];
                open = -1;
                continue;
            }
            if (!entry.IsTall) open = Columns.Count;
            Columns.Add([entry]);
        }
    }

    protected abstract IEnumerable<LoopCardScrollItem> Entries();
}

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

/// <summary>The favourite machines alone.</summary>
public sealed class FavouriteCardLoopItem : LobbyCardLoopItemDataBase
{
    protected override IEnumerable<LoopCardScrollItem> Entries() =>
        DataConfigManager.GetInstance().slotOrderMachineConfigs.Where(static m => LobbyModelCardManager.Instance.CheckMachineIsInFavourite(m.name))
            .Select(static m => new SlotLoopCardScrollItem(m));
}
