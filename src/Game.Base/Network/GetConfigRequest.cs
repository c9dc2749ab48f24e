/*
 * Posts a feature's name to getConfig; the inherited response reports success and failure alike to
 * the callback.
 */
namespace Game.Network;

/// <summary>Asks for a feature's configuration.</summary>
public sealed class GetConfigRequest : BaseWebRequest
{
    /// <summary>
    /// The account type is read at construction and sent as a number.
    /// </summary>
    public GetConfigRequest(string feature, IRequestEvent? callback) : base(QMConfig.getAccountURL() + "getConfig",
        new Dict { ["feature"] = feature, ["accountType"] = (int)AccountManager.Instance.accountInfo.accountType },
            new GetConfigResponse()) =>
        SetRequestCallBack(callback);

    public sealed class GetConfigResponse : CallbackResponse;
}
