using Engine.Graphics;
using Game.Actions;

namespace Game.UI;

/// <summary>Short ways to the parts of a screen. What is missing is passed over.</summary>
static class ScreenParts
{
    public static void SetText(this Node node, string path, string? text) =>
        MonoFun.SetTextWithEmpty_text(node.Get<Label>(path), text ?? "");

    public static void SetNumber(this Node node, string path, long number) =>
        node.SetText(path, Utilities.ThousandSeparatorNumber(number));

    public static void SetShown(this Node node, string path, bool shown) =>
        MonoFun.FindSceneObjectAndSetActive(node, path, shown);

    /// <param name="once">Further taps do nothing.</param>
    public static void WhenTapped(this Node node, string path, Action tapped, bool once = false) =>
        MonoFun.FindButtonAndSetOnClick(node, path, tapped, repeat: !once);

    /// <summary>Opens a tip that needn't wait for its turn, or closes it.</summary>
    public static void ToggleTip(this Node node, string path)
    {
        if (node.Get<TipPanel>(path) is not { } tip) return;
        if (tip.open) tip.CloseTipPanel();
        else tip.OpenTipPanel();
    }

    public static void FlyCoinsFrom(this Node node, string path) =>
        Stage.Current.Bus.Send(AddAmount.CollectBonus, node.Find(path) ?? node, PathType.Position, 15);
}
