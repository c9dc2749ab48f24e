using System.Collections;
using Game.Resources;
using Spare.Tools;

namespace Spare.Displays;

/// <summary>Fetches an archive when it is first shown, and shows one picture out of it.</summary>
public sealed class ObservableZipDownloader : Component
{
    public Image? renderer;
    public string url = "";

    /// <summary>Of the picture, within the archive.</summary>
    public string imgFile = "";

    protected override void Started()
    {
        if (CommonUtil.IsHTTPURL(url)) Run(Load());
    }

    IEnumerator Load()
    {
        using var transfer = new WebTransfer(new HttpRequestMessage(HttpMethod.Get, url), timeOut: 60);
        while (!transfer.IsDone) yield return null;
        if (transfer.IsError || !SimpleZipDownloader.Unpack(url, transfer.Bytes, remove: false) || renderer == null
            || !ResourceManager.IsInside(imgFile))
            yield break;
        if (FileUtil.LoadSprite(Path.Combine(Device.Current.DataPath, imgFile)) is { } picture)
            renderer.Picture = picture;
    }
}
