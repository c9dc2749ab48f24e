namespace Game.Actions.Awards;

/// <summary>An advantage that lasts for so many days.</summary>
public class Status_Day_Award : StatusAward
{
    public override double GetCount() => Count * 1440;
}

/// <summary>Days in the winner club; each length may have its own picture.</summary>
public sealed class WinnerClubAward : Status_Day_Award
{
    public override string GetIconName() => FormattableString.Invariant($"{Type}_{(int)Count}");
}
