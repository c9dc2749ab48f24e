namespace Game.Slots.Data;

/// <summary>Awards of rejected draws, to be used again: one spin may price five hundred draws within a frame.</summary>
internal sealed class AwardPool
{
    private readonly Stack<AwardPayLine> _spare = new();

    public AwardPayLine Take(int lineIndex)
    {
        var award = _spare.TryPop(out var spare) ? spare.Renew(lineIndex) : new AwardPayLine(lineIndex);
        award.Home = this;
        return award;
    }

    /// <summary>
    /// Once for each award taken. Those that a machine made itself, or has from another one, stay out.
    /// </summary>
    public void Return(AwardPayLine award)
    {
        if (award.Home != this) return;
        award.Home = null;
        _spare.Push(award);
    }
}
