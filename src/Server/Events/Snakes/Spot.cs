namespace Server.Events.Snakes;

/// <summary>A site with a snake or ladder to <see cref="End"/>, or with a box.</summary>
public sealed class Spot
{
    public int Pos, End;
    public string Box = "";

    public Dict Describe() =>
        End > 0 ? new() { ["Pos"] = Pos, ["End"] = End } : new() { ["Pos"] = Pos, ["Reward"] = Box };
}
