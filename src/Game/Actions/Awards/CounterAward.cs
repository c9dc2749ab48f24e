namespace Game.Actions.Awards;

/// <summary>A counted amount. Its short text is "1.2M".</summary>
public class CounterAward : AwardNode
{
    public override string? GetAwardTextGroupText1(string group) =>
        Written(group, Utilities.AbbreviateNumberWithOneF(GetCount()));
}
