/*
 * Flips one coin between its back and its value. Show and Cover both hand their change to Turn,
 * which narrows the node to zero width, swaps the faces and widens it again.
 */
using Engine.Animation;
using Events.Contests;

namespace Events.LevelClash;

/// <summary>One coin of the board: its back, or its value.</summary>
public sealed class LevelClashGameNode : Component
{
    public bool IsOpen { get; private set; }

    /// <param name="missed">Nobody picked it; it shows what it held, dimmed.</param>
    public void Show(long coins, bool isMax, bool missed = false) => Turn(() =>
    {
        Node.Write("Coin/Text", Utilities.AbbreviateNumber(coins));
        Node.Get<Image>("Coin")!.Palette = isMax ? "stars4" : "stars2";
        Node.GetOrAdd<Group>().Alpha = missed ? 0.55f : 1;
    }, open: true);

    public void Cover() => Turn(() => Node.GetOrAdd<Group>().Alpha = 1, open: false);

    public void Shake()
    {
        if (!IsOpen) Node.Find("Btn")!.Pop(1.15f);
    }

    void Turn(Action change, bool open)
    {
        // Set before the animation starts, so Shake already leaves a coin alone while it is
        // turning open.
        IsOpen = open;
        Node.ScaleTo(new(0, 1), 0.15);
        // 0.17 is just longer than the 0.15 of the squeeze, so the faces swap at zero width.
        this.After(0.17, () =>
        {
            change();
            Node.Switch("Coin", open);
            Node.Switch("Btn", !open);
            Node.ScaleTo(new(1), 0.15);
        });
    }
}
