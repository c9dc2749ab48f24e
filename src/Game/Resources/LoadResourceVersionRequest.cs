/*
 * Fetches the resource list with a GET and hands its bytes to one callback, which gets null when
 * the check is skipped or the request fails.
 */
namespace Game.Resources;

/// <summary>Asks the server for its list of resources.</summary>
sealed class LoadResourceVersionRequest(string url, Action<byte[]?> onRemoteVesionLoad)
    : BaseWebRequest(url, null, new LoadResourceVersionResponse(onRemoteVesionLoad))
{
    /// <summary>Without a resource server there is nothing to ask.</summary>
    public override void Send()
    {
        // On a skip the callback runs before Send returns, so the caller must be ready for it by
        // then.
        if (url.StartsWith(ResourceManager.defaultUrl, StringComparison.Ordinal)
            || !QMConfig.Instant.GetBoolValue(true, "Resource", "checkVersion"))
            onRemoteVesionLoad(null);
        else base.Send();
    }

    public override void AddInfo() { }

    protected override WebTransfer Transfer() => new(new HttpRequestMessage(HttpMethod.Get, url), timeOut);

    sealed class LoadResourceVersionResponse(Action<byte[]?> onRemoteVesionLoad) : BaseResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            onRemoteVesionLoad(request.GetDownLoadData());
        }

        public override void OnFailed(BaseRequest request)
        {
            // The callback can't tell this null from a skipped check; only the report does.
            CloudReport.LogCodeException("OnFailed:LoadResourceVersion");
            onRemoteVesionLoad(null);
        }
    }
}
