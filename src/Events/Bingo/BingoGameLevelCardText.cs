namespace Events.Bingo;

/// <summary>Says which card of the level is in play.</summary>
public sealed class BingoGameLevelCardText : Component
{
    public string strText_Format = "BINGO CARD {0}";

    protected override void Created() => Listen(BingoMsg.NextCard, Shown);

    protected override void Shown() =>
        Get<Label>()!.Text = strText_Format.Replace("{0}",
            BingoGameManager.Instance.GetCurrentLevelGameCardProgressText());
}
