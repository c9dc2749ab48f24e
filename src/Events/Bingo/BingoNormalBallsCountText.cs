namespace Events.Bingo;

/// <summary>The balls held. Those from a chest count when its dialog has told of them.</summary>
public sealed class BingoNormalBallsCountText : Component
{
    public string TEXT_FORMAT = "BALL CALLS:{0}";

    protected override void Created()
    {
        Listen(BingoMsg.Deal, Show);
        Listen(BingoMsg.Balls, Show);
        Show();
    }

    void Show() => Get<Label>()!.Text = BingoGameManager.Instance.GetNormalGameCardCountText(TEXT_FORMAT);
}
