namespace Game.Lobby;

/// <summary>One or two machines; what has no machine below it says that more will come.</summary>
public sealed class LobbyCardColumn : LoopCardScrollItemUI
{
    [Child("Upper")] CardContainerNew upper = null!;
    [Child("Lower")] CardContainerNew? lower = null;
    [Child("Soon")] Node? soon = null;

    float _soonHeight;

    public override void RefreshUI(LoopCardScrollItem[] entries, int index)
    {
        Put(upper, entries[0]);
        if (lower != null) Put(lower, entries.ElementAtOrDefault(1));
        if (soon == null) return;
        soon.ActiveSelf = entries.Any(static e => e is ComingSoonScrollItem);
        // It takes the place of the card that is missing, or of both.
        if (_soonHeight == 0) _soonHeight = soon.SizeDelta.Y;
        var (above, below) = (upper.Node.AnchoredPosition, lower!.Node.AnchoredPosition);
        var both = entries.Length == 1;
        soon.AnchoredPosition = both ? (above + below) / 2 : entries[0] is ComingSoonScrollItem ? above : below;
        soon.SizeDelta = soon.SizeDelta with { Y = _soonHeight + (both ? above.Y - below.Y : 0) };
    }

    static void Put(CardContainerNew card, LoopCardScrollItem? entry)
    {
        card.Node.ActiveSelf = entry is SlotLoopCardScrollItem;
        if (entry is SlotLoopCardScrollItem machine) card.Show(machine.mMachineConfig);
    }
}
