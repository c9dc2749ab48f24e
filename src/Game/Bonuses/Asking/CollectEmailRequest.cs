namespace Game.Bonuses.Asking;

/// <summary>Registers the player's e-mail address.</summary>
public sealed class CollectEmailRequest(string emailAddr, IRequestEvent? webRequest) :
    BaseWebRequest(QMConfig.getAccountURL() + "email/register", webRequest, new CollectEmailResponse())
{
    public override void AddInfo()
    {
        base.AddInfo();
        content["emailAddr"] = emailAddr;
    }

    public sealed class CollectEmailResponse : CallbackResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            QMConfig.Instant.ResponseMerga(userData, static () => Stage.Current.Bus.Send("AssetConfigChanged"));
            base.OnSuccessed(request);
        }
    }
}
