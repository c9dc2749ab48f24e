using Game.Social.Rating;

namespace Game.Actions.Gifts;

/// <summary>The way to the support from a good customer's gift.</summary>
public sealed class HighPayGiveCoinsSentEmailButton : SentEmailButton
{
    protected override void SendEmailOrToFacebook()
    {
        CloudReport.LogEvent("kefu");
        base.SendEmailOrToFacebook();
    }
}
