/*
 * Builds nodes from templates, bundles or other nodes and hangs them under a parent, then holds
 * helpers for canvases, layers, configured values, configured actions and version numbers.
 * Whatever its source, a new or moved node takes the same path: under the parent first, then
 * Reset, then the callback, so the callback finds it in place and may give it another pose.
 * Missing nodes yield null or no effect, but a template path that loads nothing throws. The two
 * GetActionAndDoIt overloads meet in Launch.
 */
using Engine.Graphics;
using Game.Actions;
using Game.Resources;

namespace Game.UI;

public static partial class MonoFun
{
    /// <summary>A copy under the parent, in its middle, unscaled.</summary>
    public static Node? NewInstantiate(Node? template, Node? parent, Action<Node>? callback = null)
    {
        // Only the template has to exist: with a null parent the copy is still made, reset and
        // returned, just without a place in a tree.
        if (!template.Exists()) return null;
        var copy = Copy.Of(template);
        parent?.Add(copy);
        Reset(copy);
        callback?.Invoke(copy);
        return copy;
    }

    public static T? NewInstantiate<T>(T? template, Node? parent, Action<T>? callback = null) where T : Component
    {
        // Copies the whole node that carries the component, then takes the component of that type
        // from the copy. The inner call gets no callback, so the caller's runs once, with the
        // component.
        if (!template.Exists() || NewInstantiate(template.Node, parent) is not { } node
            || node.Get<T>() is not { } copy)
            return null;
        callback?.Invoke(copy);
        return copy;
    }

    /// <summary>A new tree of a built-in template.</summary>
    /// <param name="path">Folders and name; the name alone counts.</param>
    public static Node? LoadSceneObjectBypath(string? path, Node? parent, Action<Node>? callback = null)
    {
        if (string.IsNullOrEmpty(path) || !parent.Exists()) return null;
        return Place(Templates.Load(path) ?? throw new FileNotFoundException($"No template '{path}'"), parent,
            callback);
    }

    public static Node? LoadSceneObjectByTemplate(Node? obj, Node? parent, Action<Node>? callback = null) =>
        obj.Exists() && parent.Exists() ? Place(Copy.Of(obj), parent, callback) : null;

    public static Node? InstantiateBundleByPath(string? resourcePath, string? bundleName, Node? parent,
        Action? callback = null)
    {
        // The parent is tested first, so nothing is loaded when there is nowhere to put it.
        if (!parent.Exists() || ResourceManager.LoadFromBundleAndInstantiate(resourcePath, bundleName) is not { } copy)
            return null;
        return Place(copy, parent, _ => callback?.Invoke());
    }

    public static Node? SetParent(Node? myObject, Node? parent, Action<Node>? callback = null)
    {
        if (!myObject.Exists()) return null;
        // The old place needn't be kept, as Reset overwrites position, rotation and scale right
        // after.
        myObject.SetParent(parent, keepPlace: false);
        Reset(myObject);
        callback?.Invoke(myObject);
        return myObject;
    }

    /// <summary>Gives a part its own place in the drawing order.</summary>
    public static Node? AddCanvas(Node? myObject, int layer)
    {
        // A node without a parent comes back with no canvas added, so put it into a tree before
        // calling this.
        if (!myObject.Exists() || myObject.Parent == null) return myObject;
        var canvas = myObject.GetOrAdd<Canvas>();
        canvas.Override = true;
        canvas.Order = layer;
        return myObject;
    }

    public static Node? RemoveCanvas(Node? myObject)
    {
        if (myObject.Exists()) myObject.Get<Canvas>()?.DestroyNow();
        return myObject;
    }

    /// <summary>Hidden parts keep their layer.</summary>
    public static void SetGoLayers(Node? go, int layer)
    {
        if (!go.Exists()) return;
        foreach (var node in go.Tree())
            if (node.Active) node.Layer = layer;
    }

    public static void SetSceneObjectLayer(Node? myTransfm, int layer) => myTransfm.Living()?.SetLayer(layer);

    /// <summary>
    /// With isCheck false the configuration isn't read at all: GetIntValue(false, 5, "a") is 5.
    /// Otherwise the default goes along to QMConfig with the paths.
    /// </summary>
    public static int GetIntValue(bool isCheck, int defaultValue, params string[] paths) =>
        isCheck ? QMConfig.Instant.GetIntValue(defaultValue, paths) : defaultValue;
    public static float GetFloatValue(bool isCheck, float defaultValue, params string[] paths) =>
        isCheck ? QMConfig.Instant.GetFloatValue(defaultValue, paths) : defaultValue;
    public static string GetStringValue(bool isCheck, string defaultValue, params string[] paths) =>
        isCheck ? QMConfig.Instant.GetStringValue(defaultValue, paths) : defaultValue;

    /// <summary>Runs the configured action of this name for a button, on top of whatever shows.</summary>
    /// <param name="myAction">Runs first, also when there is no such action.</param>
    public static void GetActionAndDoIt(string type, Node obj, string buttonName, Action? myAction = null)
    {
        myAction?.Invoke();
        // A node "Shop" with the button "Buy" gives the trigger point "Shop" and the placement
        // "Shop/Buy".
        Launch(type, obj.Name, obj, $"{obj.Name}/{buttonName}");
    }

    public static void GetActionAndDoIt(string type, string resourcesName, Action? myAction = null)
    {
        myAction?.Invoke();
        Launch(type, resourcesName, null, resourcesName);
    }

    /// <summary>
    /// Whether a version such as "1.2.1" is newer than the program's own. Only the first part beyond the program's own
    /// counts.
    /// </summary>
    public static bool IsOverVersion(string? version)
    {
        if (string.IsNullOrEmpty(version)) return false;
        string[] asked = version.Trim().Split('.'), own = Device.Current.Version.Trim().Split('.');
        for (var i = 0; i < asked.Length; i++)
        {
            // Parts must be whole numbers, or Parse throws; parts after the deciding one aren't
            // read.
            var part = int.Parse(asked[i]);
            // Against an own version "1.2", "1.2.1" is newer and "1.2.0" is not.
            if (i == own.Length) return part > 0;
            // Compares numbers, not text: "1.10" is newer than "1.9", since 10 - 9 is above 0.
            var difference = part - int.Parse(own[i]);
            if (difference != 0) return difference > 0;
        }
        // Every part asked for was equal, so "1.2" isn't newer than "1.2" or "1.2.5".
        return false;
    }

    static void Launch(string type, string triggerPoint, Node? owner, string placement)
    {
        // An unknown type ends here silently. Everything below has to be set before doAction
        // starts the action.
        if (QMActionManager.getInstance().getAction(type) is not { } action) return;
        action.triggerPoint = triggerPoint;
        // Without a node the action keeps the owner it already has.
        if (owner != null) action.owner = owner;
        action.para["OpenMethod"] = "OpenAtOnce";
        action.log = DictionaryUtil.LogData("PlaceMent", placement);
        action.doAction();
    }

    static Node Place(Node copy, Node parent, Action<Node>? callback)
    {
        parent.Add(copy);
        Reset(copy);
        callback?.Invoke(copy);
        return copy;
    }

    static void Reset(Node node)
    {
        node.Scale = new(1);
        node.Rotation = 0;
        node.LocalPosition = default;
    }
}
