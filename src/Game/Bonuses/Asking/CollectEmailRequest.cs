/*
 * Sends the address as a content field and runs one callback for success and failure alike. On
 * success the answer goes to the configuration before the callback runs, because the caller
 * redraws itself from the status held there.
 */
namespace Game.Bonuses.Asking;

/// <summary>Registers the player's e-mail address.</summary>
public sealed class CollectEmailRequest(string emailAddr, Action answered) :
    BaseWebRequest(QMConfig.getAccountURL() + "email/register", null, new CollectEmailResponse(answered))
{
    public override void AddInfo()
    {
        base.AddInfo();
        content["emailAddr"] = emailAddr;
    }

    public sealed class CollectEmailResponse(Action answered) : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            QMConfig.Instant.ResponseMerga(userData,
                static () => Stage.Current.Bus.Send(UpdataAsset.AssetConfigChanged));
            answered();
        }

        public override void OnFailed(BaseRequest request)
        {
            base.OnFailed(request);
            answered();
        }
    }
}
