using Game.Resources;

namespace Spare.Displays;

/// <summary>Asks for a downloaded picture and takes it, unless another one has been asked for meanwhile.</summary>
public sealed class ResourceLoadComponent : Component
{
    string mSourceNamel = "";
    Action<string>? mLoadCallBack;

    protected override void Created() =>
        Listen<string, string>(ResourceManager.ResourceManagerLoadTextureMsg, OnTexture);

    /// <param name="loadCallBack">Gets the picture's name for images; never called when it can't be had.</param>
    public void LoadTextureResourceByPath(string strPath, Action<string>? loadCallBack)
    {
        if (string.IsNullOrEmpty(strPath)) return;
        (mSourceNamel, mLoadCallBack) = (strPath, loadCallBack);
        var bus = Stage.Bus;
        ResourceManager.Instance.LoadResourceName(strPath,
            picture => bus.Send(ResourceManager.ResourceManagerLoadTextureMsg, strPath, picture));
    }

    void OnTexture(string name, string picture)
    {
        if (mSourceNamel != "" && mSourceNamel == name) mLoadCallBack?.Invoke(picture);
    }
}

/// <summary>Packed pictures that belong together: an atlas is a folder of them.</summary>
public static class SpriteUtil
{
    public static string? SpriteByNameInAtlas(string sprite, string atlas) => SpritByName($"{atlas}/{sprite}");
    public static string? SpritByName(string path) => Pictures.Find(path) != null ? path : null;
}
