using Game.Features.Entry;

namespace Spare.Machines;

/// <summary>The column of a machine that has no room for side panels: their buttons follow the first three.</summary>
public sealed class LayoutMiddleMachineLeftButtonPanel : MachineLeftButtonPanel
{
    const string Guests = nameof(EPendantType.LayoutMidMachine_LeftButton);

    protected override bool Takes(string type) => base.Takes(type) || IsGuest(type);

    protected override IEnumerable<string> Types() =>
        base.Types().Concat(PendantManager.Instance.GetPendantList(Guests));

    protected override void SortPendantItemList()
    {
        var guests = pendantItemList.FindAll(static item => IsGuest(item.PendantSlotType));
        pendantItemList.RemoveAll(guests.Contains);
        pendantItemList.InsertRange(Math.Min(maxItemShowCount - 1, pendantItemList.Count), guests);
    }

    static bool IsGuest(string type) => type.Contains(Guests, StringComparison.Ordinal);
}
