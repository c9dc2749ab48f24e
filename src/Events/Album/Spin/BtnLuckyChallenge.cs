namespace Events.Album.Spin;

/// <summary>Leads to the lucky challenge, or to its finished track.</summary>
public sealed class BtnLuckyChallenge : Component
{
    protected override void Created() => Node.OnTap("", static () =>
    {
        var album = BrixaCardGameManager.Instance;
        if (album.IsChallengeOver) album.Open<BrixaCardLuckyChallengeDoneDialog>();
        else album.Open<BrixaCardLuckyChallengeDoingDialog>();
    });
}
