/*
 * Simulates the balls as circles that fall, bounce and push each other apart inside a round wall.
 * Created sets them out, and Stir kicks them on each call and restarts the timer. Until that runs
 * out, Update moves them, parts each pair through Collide, then holds them within the wall. The
 * three arrays share one index per ball, and positions are measured from the centre.
 */
using System.Numerics;

namespace Events.Bingo;

/// <summary>
/// The glass globe in which the balls tumble at each call. It is only a show: the server draws the number.
/// </summary>
public sealed class BingoBallGlobe : Component
{
    const int Count = 15;
    const float Radius = 19, PixelsPerMetre = 50, Bounce = 0.55f, Blow = 60;

    readonly Node[] _balls = new Node[Count];
    readonly Vector2[] _at = new Vector2[Count], _speed = new Vector2[Count];

    /// <summary>Seconds until the balls lie still.</summary>
    float _restless = 3;

    protected override void Created()
    {
        for (var i = 0; i < Count; i++)
        {
            _balls[i] = Node.Add(Templates.Load("BingoBall")!);
            _balls[i].Scale = new(Radius / 46);
            _balls[i].Get<Image>("Animation/RawImage")!.Palette = BingoGameCollectedBallUI.PaletteOf(i * 5 + 1);
            _balls[i].Find("Animation/Text")!.ActiveSelf = false;
            _balls[i].Find("Animation/Face")!.Scale = new(0.6f);
            // Rows of four: ball 5 starts at (-12, -16). Neighbours in a row are 35 apart, less
            // than the diameter of 38, so the first frames push them apart.
            _at[i] = new(i % 4 * 34 - 51 + i, i / 4 * 34 - 50);
        }
        Listen<int>(BingoMsg.Called, Stir);
    }

    void Stir(int number)
    {
        var force = Blow * (Node.GetAbove<GravityOverrideUIDialog>()?.AddForceValue ?? 10);
        // The kick varies by ball and number, with its vertical part between 0.6 and 1.4 times the
        // force.
        for (var i = 0; i < Count; i++)
            _speed[i] += force * new Vector2(MathF.Sin(number + i * 2.4f), 1 + 0.4f * MathF.Cos(number * i));
        _restless = 3;
        BingoGameManager.Instance.PlaySound("tumble");
    }

    protected override void Update()
    {
        var step = (float)Clock.Step;
        if ((_restless -= step) < 0) return;
        var wall = Node.Size.X / 2 - Radius;
        for (var i = 0; i < Count; i++)
        {
            _speed[i] = 0.99f * _speed[i] + Gravity.Value * PixelsPerMetre * step;
            _at[i] += _speed[i] * step;
            for (var j = 0; j < i; j++) Collide(i, j);
        }
        // The wall comes after the collisions, because a push may have moved a ball outside it.
        for (var i = 0; i < Count; i++)
        {
            if (_at[i].Length() > wall)
            {
                var outward = Vector2.Normalize(_at[i]);
                _at[i] = outward * wall;
                // Only outward speed is turned back: 100 outward becomes 55 inward, while a ball
                // already heading inward keeps its speed.
                _speed[i] -= (1 + Bounce) * Math.Max(0, Vector2.Dot(_speed[i], outward)) * outward;
            }
            _balls[i].AnchoredPosition = _at[i];
        }
    }

    void Collide(int a, int b)
    {
        var distance = Vector2.Distance(_at[a], _at[b]);
        // Two balls on the same spot have no direction to part in, and dividing by zero would
        // spoil their positions.
        if (distance is >= 2 * Radius or 0) return;
        var apart = (_at[a] - _at[b]) / distance;
        // Each ball takes half the overlap: at distance 30 both move 4, which leaves them 38
        // apart.
        var push = apart * (Radius - distance / 2);
        // Min leaves balls that are already parting alone; two closing at 100 leave each other at
        // 55.
        var knock = apart * (1 + Bounce) / 2 * Math.Min(0, Vector2.Dot(_speed[a] - _speed[b], apart));
        (_at[a], _at[b], _speed[a], _speed[b]) = (_at[a] + push, _at[b] - push, _speed[a] - knock, _speed[b] + knock);
    }
}
