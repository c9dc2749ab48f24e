namespace Events.Snakes;

/// <summary>A share by which the level's coins grow.</summary>
public sealed class SnakeLadderGameAdditionAward : CounterAward
{
    public override string GetAwardTextGroupText1(string group) => Utilities.TestPercentString(GetCount());
}
