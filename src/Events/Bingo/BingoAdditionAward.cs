namespace Events.Bingo;

/// <summary>A share by which the level's coins grow.</summary>
public sealed class BingoAdditionAward : CounterAward
{
    public override string GetAwardTextGroupText(string group) => "+" + Utilities.TestPercentString(GetCount());
}
