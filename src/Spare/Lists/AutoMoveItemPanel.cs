using System.Collections;

namespace Spare.Lists;

/// <summary>Shows one of its children at a time; every few seconds the next one pushes it out.</summary>
public class AutoMoveItemPanel : Component
{
    const float Rest = 3;

    int _shown;

    /// <summary>They move down instead of up.</summary>
    public bool IsReverse;

    /// <summary>Panel heights a second.</summary>
    public float MoveSpeed = 1.5f;

    protected override void Shown()
    {
        Lay(0);
        Run(Cycle());
    }

    IEnumerator Cycle()
    {
        while (true)
        {
            yield return Wait.Seconds(Rest);
            // A single one stays where it is.
            if (Node.Children.Count < 2) continue;
            for (var way = 0f; way < 1; way += MoveSpeed * Clock.Step)
            {
                Lay(way);
                yield return null;
            }
            _shown = (_shown + 1) % Node.Children.Count;
            Lay(0);
        }
    }

    /// <param name="way">How far the next one has come in, 0 to 1.</param>
    void Lay(float way)
    {
        var count = Node.Children.Count;
        for (var i = 0; i < count; i++)
        {
            var turn = (i - _shown + count) % count;
            var height = turn switch { 0 => way, 1 => way - 1, _ => -1 };
            if (IsReverse) height = -height;
            var child = Node.Children[i];
            child.SetAnchors(new(0, height), new(1, height + 1));
            (child.OffsetMin, child.OffsetMax) = (default, default);
            child.ActiveSelf = turn == 0 || turn == 1 && way > 0;
        }
    }
}
