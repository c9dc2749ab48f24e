using System.Collections;
using Engine.Graphics;

namespace Game.Core;

/// <summary>Pictures from files and from the network, as names that images can show.</summary>
public static partial class FileUtil
{
    const int MaxPicture = 4 << 20;

    /// <summary>The picture's name, or nothing when the bytes are no picture. Equal bytes have one name.</summary>
    public static string? CreatSpriteByFileData(byte[]? fileData)
    {
        if (fileData == null) return null;
        var name = "loaded/" + DESUtil.GetMD5(fileData);
        return Pictures.Add(name, fileData) ? name : null;
    }

    public static string? LoadSprite(string filePath) => CreatSpriteByFileData(Read(filePath));

    /// <param name="onLoadedSuccessed">Gets no address, and the picture's name.</param>
    public static IEnumerator LoadLocalPicture(string localPath, Action<string?, string>? onLoadedSuccessed = null,
        Action? onLoadedFailed = null)
    {
        yield return null;
        if (LoadSprite(localPath) is { } picture) onLoadedSuccessed?.Invoke(null, picture);
        else onLoadedFailed?.Invoke();
    }

    /// <summary>
    /// Addresses come from other players too: only web addresses are asked, and size and time have limits.
    /// </summary>
    /// <param name="localPath">Where a copy is kept; empty for none.</param>
    /// <param name="onLoadedSuccessed">Gets the address and the picture's name.</param>
    public static IEnumerator LoadPictureFromWebSaveToLocal(string? url, string localPath,
        Action<string?, string>? onLoadedSuccessed = null, Action? onLoadedFailed = null)
    {
        if (!CommonUtil.IsHTTPURL(url) || !Uri.TryCreate(url, UriKind.Absolute, out var address))
        {
            onLoadedFailed?.Invoke();
            yield break;
        }
        using var transfer = new WebTransfer(new HttpRequestMessage(HttpMethod.Get, address), timeOut: 15, MaxPicture);
        while (!transfer.IsDone) yield return null;
        if (transfer.IsError || CreatSpriteByFileData(transfer.Bytes) is not { } picture)
        {
            onLoadedFailed?.Invoke();
            yield break;
        }
        onLoadedSuccessed?.Invoke(url, picture);
        if (localPath != "") Write(localPath, transfer.Bytes);
    }
}
