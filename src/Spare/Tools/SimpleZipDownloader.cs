using Game.Resources;

namespace Spare.Tools;

/// <summary>Fetches an archive by a request and unpacks it in the player's folder. A failure is silent.</summary>
public class SimpleZipDownloader : BaseWebRequest
{
    readonly Action? onFinish;
    readonly bool remove;

    /// <param name="remove">Deletes the archive once it is unpacked.</param>
    public SimpleZipDownloader(string remoteUrl, Action? onFinish = null, bool remove = false)
        : base(remoteUrl, null, new LoadZipResponse())
    {
        (this.onFinish, this.remove) = (onFinish, remove);
        timeOut = 60;
    }

    public void StartLoader() => Send();

    /// <summary>False when there is nothing to unpack, or nowhere.</summary>
    public static bool Unpack(string url, byte[]? archive, bool remove)
    {
        var name = UriHelper.GetFileName(url);
        if (archive == null || Device.Current.DataPath == "" || !ResourceManager.IsInside(name)) return false;
        var file = Path.Combine(Device.Current.DataPath, name);
        ZipFile.UnZip(file, archive);
        if (remove) FileUtil.DeleteFile(file);
        return true;
    }

    sealed class LoadZipResponse : BaseResponse
    {
        public override void OnSuccessed(BaseRequest request)
        {
            var own = (SimpleZipDownloader)request;
            IsResponseSuccess = Unpack(own.url, own.GetDownLoadData(), own.remove);
            if (IsResponseSuccess) own.onFinish?.Invoke();
        }

        public override void OnFailed(BaseRequest request) { }
    }
}
