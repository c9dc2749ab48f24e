/*
 * Update works out the turn from the stage clock, so with two texts or more it overwrites whatever
 * else is set on the label.
 */
using Engine.Graphics;

namespace Game.Slots.Kit;

/// <summary>A label's several texts, written with ";" between them, take turns.</summary>
public sealed class TextTurns : Component
{
    const double Reading = 4, Fading = 0.2;

    string[] _texts = [];

    protected override void Created() => _texts = Get<Label>()!.Text.Split(';');

    protected override void Update()
    {
        if (_texts.Length < 2) return;
        var turns = Stage.Clock.Time / Reading;
        var (turn, time) = ((int)turns, (turns - Math.Floor(turns)) * Reading);
        Get<Label>()!.Text = _texts[turn % _texts.Length];
        // Half bright 0.1 s after a change, full from 0.2 to 3.8 s.
        Node.GetOrAdd<Group>().Alpha = (float)Math.Min(1, Math.Min(time, Reading - time) / Fading);
    }
}
