using Engine.Graphics;
using Game.Actions;

namespace Game.UI;

/// <summary>Short ways to the parts of a screen. What is missing is passed over.</summary>
public static class Views
{
    /// <summary>Seconds in which a second click may only be a habit.</summary>
    public const double DoubleClick = 0.5;

    /// <summary>A <see cref="long"/> is written with its thousands apart.</summary>
    public static void Write(this Node node, string path, object? text) =>
        MonoFun.FindTextAndSetText(node, path,
            text is long n ? Utilities.ThousandSeparatorNumber(n) : text?.ToString());

    public static void Switch(this Node node, string path, bool on) =>
        MonoFun.FindSceneObjectAndSetActive(node, path, on);

    /// <summary>One of several pages in the same place: the next fades in over the last.</summary>
    public static void Turn(this Node node, string path, bool on) => Fade.Switch(node.Find(path), on);

    /// <param name="once">Further taps do nothing.</param>
    public static void OnTap(this Node node, string path, Action tapped, bool once = false) =>
        MonoFun.FindButtonAndSetOnClick(node, path, tapped, repeat: !once);

    /// <summary>
    /// For what one tap opens and the next one closes, or turns to its next page: the second of a double click doesn't
    /// count, so that the first one's can be read.
    /// </summary>
    public static void OnCalmTap(this Node node, string path, Action tapped)
    {
        var next = 0.0;
        node.OnTap(path, () =>
        {
            if (Stage.Current.Clock.Time < next) return;
            next = Stage.Current.Clock.Time + DoubleClick;
            tapped();
        });
    }

    /// <summary>
    /// Says what state a row, cell, chest or offer is in: "lock", "doing", "collect" or "done". A change is seen and
    /// heard.
    /// </summary>
    /// <param name="subject">What it shows; lists use their rows for one entry after another.</param>
    public static void ShowState(this Node node, string state, object? subject = null) =>
        node.GetOrAdd<StateMark>().Change(state, subject);

    /// <summary>Opens a tip that needn't wait for its turn, or closes it.</summary>
    public static void ToggleTip(this Node node, string path)
    {
        if (node.Get<TipPanel>(path) is not { } tip) return;
        if (tip.open) tip.CloseIfRead();
        else tip.OpenTipPanel();
    }

    public static void FlyCoinsFrom(this Node node, string path) =>
        Stage.Current.Bus.Send(AddAmount.CollectBonus, node.Find(path) ?? node, PathType.Position, 15);
}
