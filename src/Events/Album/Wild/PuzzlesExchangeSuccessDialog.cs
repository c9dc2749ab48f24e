namespace Events.Album.Wild;

/// <summary>Shows the wild cards that pieces have made; its button claims them.</summary>
public sealed class PuzzlesExchangeSuccessDialog : EventRewardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        if (awards is [var made, ..])
            Node.Write("ContentPanel/Text",
                $"YOU COMBINED <color=#F1EF10>{made.GetCountInIntType()}</color> "
                    + $"{made.InWords().ToUpperInvariant()}{(made.GetCountInIntType() == 1 ? "" : "S")}");
    }
}
