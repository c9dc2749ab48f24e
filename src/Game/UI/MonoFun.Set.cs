using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;

namespace Game.UI;

public static partial class MonoFun
{
    /// <summary>Keeps the old text when the new one is empty.</summary>
    public static Label? SetText_text(Label? text, string? value)
    {
        if (text.Exists() && !string.IsNullOrEmpty(value)) text.Text = value;
        return text;
    }

    public static Label? SetMeshText_text(Label? text, string? value) => SetText_text(text, value);

    /// <summary>Takes any text, also none.</summary>
    public static Label? SetTextWithEmpty_text(Label? text, string? value)
    {
        if (text.Exists()) text.Text = value ?? "";
        return text;
    }

    public static Label? SetText_text1(Label? text, string? value) => SetTextWithEmpty_text(text, value);

    public static Node? SetSceneObject_Active(Node? obj, bool value)
    {
        if (obj.Exists()) obj.ActiveSelf = value;
        return obj;
    }

    /// <summary>Shows a tab's child "On" or its child "Off". The open page's tab takes no taps.</summary>
    public static void ShowOnOff(Node? obj, bool on)
    {
        FindSceneObjectAndSetActive(obj, "On", on);
        FindSceneObjectAndSetActive(obj, "Off", !on);
        if (obj?.Get<Button>() is { } tab) (tab.ShowsOff, tab.Interactable) = (false, !on);
    }

    public static Image? SetImage_Texture(Image? image, string? sprite)
    {
        if (image.Exists()) image.Picture = sprite ?? "";
        return image;
    }

    public static Image? SetRawImage_Texture(Image? image, string? texture) => SetImage_Texture(image, texture);

    public static Image? SetImageAndDoAction(Image? image, Action<Image>? callback) => SetTAndDoAction(image, callback);

    /// <summary>An empty trigger does nothing.</summary>
    public static Animator? PlayAnimation(Animator? myAnimator, string? trigger)
    {
        if (myAnimator.Exists() && !string.IsNullOrEmpty(trigger)) myAnimator.Trigger(trigger);
        return myAnimator;
    }

    /// <summary>
    /// A font size for a text of <paramref name="mLength"/> letters at <paramref name="mSize"/>, smaller the longer it
    /// is.
    /// </summary>
    public static int SetTextAutoSize(Label? text, int mLength, int mSize, bool canOverSize = false)
    {
        if (!text.Exists() || mSize == 0 || mLength == 0) return 1;
        var fitted = text.Text.Length == 0 ? 0 : mLength * mSize / text.Text.Length;
        return canOverSize ? fitted : Math.Min(fitted, mSize);
    }

    public static int SetTextAutoSize(Label? text, int mLength, int mSize, int maxSize, bool canOverSize = false) =>
        Math.Min(SetTextAutoSize(text, mLength, mSize, canOverSize), maxSize);

    /// <summary>Takes <paramref name="sub"/> off the size for each letter too many.</summary>
    public static int SetTextAutoSizeSub(Label? text, int mLength, int mSize, int sub)
    {
        if (!text.Exists() || mSize == 0 || mLength == 0) return 1;
        return mSize - Math.Max(0, text.Text.Length - mLength) * sub;
    }

    public static string Replace___ToEmpty(string? str) => str?.Replace('_', ' ') ?? "";
}
