using System.Collections;
using Engine.Animation;

namespace Spare.Lists;

/// <summary>
/// A ticker on the content of a scroll view: it scrolls its first row out, puts that last, and begins anew.
/// </summary>
public sealed class ScrollContainer : Component
{
    public Scrollbar? MyScrollBar;

    /// <summary>The first shown one among so many children is the one that goes.</summary>
    public int NodeNumber = 3;

    protected override void Shown() => Run(StartMove());

    IEnumerator StartMove()
    {
        while (MyScrollBar is { } bar)
        {
            yield return Wait.Seconds(2);
            if (Node.Children.Take(NodeNumber).FirstOrDefault(static child => child.ActiveSelf) is not { } first)
                continue;
            Tween.Run(bar.Value, 0f, 0.5f, value => bar.Value = value, ActionCurve.Linear, owner: this);
            yield return Wait.Seconds(1.5);
            if (first.Exists()) first.SiblingIndex = Node.Children.Count - 1;
            bar.Value = 1;
            yield return Wait.Seconds(1);
        }
    }
}
