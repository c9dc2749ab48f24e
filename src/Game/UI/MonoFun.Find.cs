using Engine.Animation;
using Engine.Graphics;

namespace Game.UI;

/// <summary>
/// The shared ways to touch a screen's parts. Nearly all have one shape: find the part at a path below a node (an empty
/// path is the node itself), act on it, and give it back. A missing part is never an error: nothing happens and the
/// result is nothing.
/// </summary>
public static partial class MonoFun
{
    public static T? FindTAndDoAction<T>(Node? transfm, string? strPath, Action<T>? callback = null) where T : class
    {
        if (Part<T>(transfm, strPath) is not { } found) return null;
        callback?.Invoke(found);
        return found;
    }

    /// <summary>
    /// As <see cref="FindTAndDoAction{T}"/>, but an empty path searches the whole tree, and a known part is taken as it
    /// is.
    /// </summary>
    public static T? FindTInChildrenAndDoAction<T>(Node? rectTransfm, string? strPath, Action<T>? callback = null,
        T? t = null) where T : class
    {
        var found = t ?? (string.IsNullOrEmpty(strPath)
            ? rectTransfm.Living()?.GetBelow<T>() : Part<T>(rectTransfm, strPath));
        if (found != null) callback?.Invoke(found);
        return found;
    }

    public static T? SetTAndDoAction<T>(T? tObj, Action<T>? callback) where T : class
    {
        if (tObj is not (null or ILife { Destroyed: true })) callback?.Invoke(tObj);
        return tObj;
    }

    public static Label? FindTextAndSetText(Node? transfm, string? strPath, string? text) =>
        FindTAndDoAction<Label>(transfm, strPath, label => label.Text = text ?? "");

    public static Label? FindMeshTextAndSetText(Node? transfm, string? strPath, string? text) =>
        FindTextAndSetText(transfm, strPath, text);

    public static Label? FindTextAndDoAction(Node? transfm, string? strPath, Action<Label>? callback) =>
        FindTAndDoAction(transfm, strPath, callback);

    public static Label? FindMeshTextAndDoAction(Node? transfm, string? strPath, Action<Label>? callback) =>
        FindTAndDoAction(transfm, strPath, callback);

    public static Label? FindTextAndSetColor(Node? transfm, string? strPath, Colour color) =>
        FindTAndDoAction<Label>(transfm, strPath, label => label.Colour = color);

    public static Node? FindSceneObjectAndSetActive(Node? transfm, string? strPath, bool flag) =>
        FindTAndDoAction<Node>(transfm, strPath, node => node.ActiveSelf = flag);

    public static Node? FindSceneObjectAndDoAction(Node? transfm, string? strPath, Action<Node>? callback) =>
        Guarded(() => FindTAndDoAction(transfm, strPath, callback));

    public static Node? FindRectTransformAndDoAction(Node? transfm, string? strPath, Action<Node>? callback) =>
        FindTAndDoAction(transfm, strPath, callback);

    public static Image? FindImageAndDoAction(Node? transfm, string? strPath, Action<Image>? callback) =>
        Guarded(() => FindTAndDoAction(transfm, strPath, callback));

    /// <param name="texture">A picture's name; nothing clears it.</param>
    public static Image? FindImageAndSetTexture(Node? transfm, string? strPath, string? texture) =>
        FindImageAndDoAction(transfm, strPath, image => image.Picture = texture ?? "");

    public static Image? FindImageAndSetColor(Node? transfm, string? strPath, Colour color) =>
        FindImageAndDoAction(transfm, strPath, image => image.Colour = color);

    public static Image? FindRawImageAndDoAction(Node? transfm, string? strPath, Action<Image>? callback) =>
        FindImageAndDoAction(transfm, strPath, callback);

    public static Image? FindRawImageAndSetTexture(Node? transfm, string? strPath, string? texture) =>
        FindImageAndSetTexture(transfm, strPath, texture);

    /// <summary>Calls back also when the node is there but has no animator, with nothing.</summary>
    public static Animator? FindAnimatorAndDoAction(Node? transfm, string? strPath,
        Action<Animator?>? callback) => Guarded(() =>
    {
        if (!transfm.Exists()) return null;
        var found = Part<Animator>(transfm, strPath);
        callback?.Invoke(found);
        return found;
    });

    public static Animator? FindAnimatorSetTrigger(Node? transfm, string? strPath, string? trigger) =>
        FindAnimatorAndDoAction(transfm, strPath, animator => PlayAnimation(animator, trigger));

    public static Canvas? FindCanvasAndDoAction(Node? transfm, string? strPath, Action<Canvas>? callback) =>
        FindTAndDoAction(transfm, strPath, callback);

    static T? Part<T>(Node? transfm, string? path) where T : class
    {
        if (!transfm.Exists() || transfm.Find(path) is not { } node) return null;
        return node as T ?? node.Get<T>();
    }

    static T? Guarded<T>(Func<T?> find) where T : class
    {
        try
        {
            return find();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"MonoFun:{e}");
            return null;
        }
    }
}
