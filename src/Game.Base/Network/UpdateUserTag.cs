/*
 * Sends the attribution texts held by AppsFlyerTrackerCallbacks and merges the server's reply into
 * the configuration. A failure is only logged.
 */
namespace Game.Network;

/// <summary>Tells where the installation came from, when that is learnt after sign-up.</summary>
public sealed class UpdateUserTag()
    : BaseWebRequest(QMConfig.getAccountURL() + "updateUserTag", null, new UpdateUserTagResponse())
{
    public override void AddInfo()
    {
        base.AddInfo();
        // Read while the content is filled, not when the request is created, so didData must store
        // new values before it sends this.
        content["AppsFlyer"] = AppsFlyerTrackerCallbacks.receiveMessage;
        content["campaign"] = AppsFlyerTrackerCallbacks.campaign;
    }

    public sealed class UpdateUserTagResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            QMConfig.Instant.ResponseMerga(userData);
        }

        /// <summary>The player needn't know.</summary>
        public override void OnFailed(BaseRequest request) =>
            CloudReport.LogCodeException("OnFailed:" + request.GetCommand());
    }
}
