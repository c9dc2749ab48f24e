using System.Globalization;

namespace Game.Actions.Awards;

/// <summary>An advantage that lasts for so many minutes.</summary>
public class StatusAward : AwardNode
{
    public override bool HasDuration() => true;

    public override string? GetAwardTextGroupText(string group) => Written(group, Length("{0} {1}"));

    /// <param name="durationFormat">Takes number and unit; without one they stand on two lines, except for "1
    /// HR".</param>
    public override string GetAwardDuration(string durationFormat) => GetCount() switch
    {
        <= 0 => "",
        >= 60 and < 120 when durationFormat == "" => "1 HR",
        _ => Length(durationFormat == "" ? "{0}\n{1}" : durationFormat),
    };

    string Length(string format)
    {
        var minutes = GetCount();
        var (number, unit) = (int)(minutes / 60) switch
        {
            < 1 => (minutes, "MINS"),
            1 => (1, "HR"),
            < 24 and var hours => (hours, "HRS"),
            < 48 => (1, "DAY"),
            var hours => (hours / 24, "DAYS"),
        };
        return string.Format(CultureInfo.InvariantCulture, format, number, unit);
    }
}
