namespace Events.HatCarnival;

/// <summary>How many hats a source brings.</summary>
public sealed class HatCarnivalInfoItem : Component
{
    public string key = "";

    protected override void Created() =>
        Node.Write("", $"x{QMConfig.Instant.GetIntValue(0, "HatCarnival", "ScoreList", key)}");
}
