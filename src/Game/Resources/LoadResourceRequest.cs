using System.Collections;
using System.Net;

namespace Game.Resources;

/// <summary>
/// Brings one listed file, from the device or the server, with the tries and dialogs of every request.
/// </summary>
public sealed class LoadResourceRequest : BaseRequest
{
    readonly string hash;
    readonly Action<bool, LoadResourceRequest?>? onCompleted;
    WebRequestLoadFile? webRequestLoadFile;

    /// <param name="onCompleted">Gets the outcome, once for each send by a caller.</param>
    public LoadResourceRequest(string hash, string fileName, Action<bool, LoadResourceRequest?>? onCompleted)
        : base(ResourceManager.Instance.GetUrl(fileName), null, new LoadResourceResponse())
    {
        (this.hash, this.fileName, this.onCompleted) = (hash, fileName, onCompleted);
        timeOut = 60;
    }

    public string fileName { get; }

    /// <summary>A failure opens the dialog that offers another try.</summary>
    public bool HasOOPSTRetry { get; set; }

    /// <summary>Whether the player still waits for the file: else that dialog would only be in the way.</summary>
    public Func<bool> Wanted { get; init; } = static () => true;

    /// <inheritdoc cref="HttpDownLoad.silent"/>
    public bool isSilent => webRequestLoadFile is { silent: true };

    /// <summary>The player has waited long enough for a server that says nothing.</summary>
    protected override bool MayTryAgain => base.MayTryAgain && !isSilent;

    /// <summary>A file needs no sender.</summary>
    public override void AddInfo() { }

    protected override IEnumerator SendIEnumerator()
    {
        webRequestLoadFile = WebRequestLoadFile.LoadFile(url, fileName, hash);
        WebRequestManager.Instance.AppendHttp(this);
        yield return webRequestLoadFile.SendWebRequest();
    }

    public override bool isDone() => webRequestLoadFile is { isDone: true };
    public override bool isError() => webRequestLoadFile is { isDone: true, error: not "" };
    public override bool isUnreachable() => webRequestLoadFile is { unreachable: true };
    public override string Error() => webRequestLoadFile?.error ?? "";
    public override long GetRespondCode() =>
        (long)(webRequestLoadFile is { unwritable: true } ? HttpStatusCode.InsufficientStorage : HttpStatusCode.OK);
    public override byte[]? GetDownLoadData() => webRequestLoadFile?.data;
    public override string GetDownLoadText() => webRequestLoadFile?.text ?? "";
    public override float Progress() => webRequestLoadFile?.progress ?? 0;

    sealed class LoadResourceResponse : BaseResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            Tell(request, true);
        }

        public override void OnFailed(BaseRequest request)
        {
            var own = (LoadResourceRequest)request;
            if (own.HasOOPSTRetry && own.Wanted())
            {
                Device.Current.NetworkReachable = !request.isUnreachable();
                OpenOOPSTDialog(request);
            }
            Tell(request, false);
        }

        static void Tell(BaseRequest request, bool success)
        {
            var own = (LoadResourceRequest)request;
            Stage.Current.Guard(() => own.onCompleted?.Invoke(success, own), $"resource {own.fileName}");
        }
    }
}
