namespace Game.Slots.Data;

/// <summary>Awards of rejected draws, to be used again: one spin may price five hundred draws within a frame.</summary>
internal sealed class AwardPool
{
    private readonly Stack<AwardPayLine> _spare = new();

    public AwardPayLine Take(int lineIndex) => _spare.TryPop(out var award) ? award.Renew(lineIndex) : new AwardPayLine(lineIndex);

    public void Return(AwardPayLine award)
    {
        if (award.GetType() == typeof(AwardPayLine)) _spare.Push(award);
    }
}
