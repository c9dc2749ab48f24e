namespace Server.Live;

/// <summary>One player's progress in one round of an event. An event derives its own, with public fields.</summary>
public class EventState
{
    /// <summary>Balls, dice or keys; the fraction is the way to the next one.</summary>
    public double Score;

    /// <summary>What the leaderboard counts.</summary>
    public long Points;

    /// <summary>Takes whole cards from the score.</summary>
    /// <exception cref="Refusal">There aren't so many.</exception>
    public void Spend(int cards = 1) =>
        Score = Score >= cards ? Math.Round(Score - cards, 3) : throw new Refusal("Nothing left to play with");
}
