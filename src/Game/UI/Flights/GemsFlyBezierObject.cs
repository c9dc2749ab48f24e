namespace Game.UI.Flights;

/// <summary>A gem on its way to the gem counter.</summary>
public sealed class GemsFlyBezierObject : CoinsFlyBezierObject
{
    public const string GemsCameraOpen = "GemsCameraOpen", GemsCameraClose = "GemsCameraClose";

    protected override (string Open, string Landed, string Close) Messages =>
        (GemsCameraOpen, GemsText.ShowGemsLightMsg, GemsCameraClose);

    protected override void ShowBalance() => UserProfile.Instance.JustSendMessageGems();
}
