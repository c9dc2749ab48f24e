/*
 * Simulates balls in a round globe and stages a draw that was made elsewhere. Fill has to run once
 * before Drop, because Drop takes a ball from the list that Fill builds. Update moves the balls on
 * every frame, and Drop only switches the mixing on and off around its waits, then shows the
 * result.
 */
using System.Collections;
using System.Numerics;
using Engine.Graphics;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>A glass globe of tumbling balls. They only stage the draw: the result is given to it.</summary>
public sealed class LotteryDrum : Component
{
    /// <summary>
    /// Units of the scene in a metre; Update uses it to turn gravity into the scene's scale.
    /// </summary>
    public const float Metre = 100;
    const int Count = 18;
    const float BallRadius = 36, Bounce = 0.45f, MixTime = 3.5f, Fastest = 1300;

    static readonly string[] Palettes = ["stars4", "stars2", "stars1", "starsGold", "stars3", "grand"];

    readonly List<AddForceOnTrigger> _balls = [];
    bool _mixing;

    Node Globe => Node.Find("Balls")!;

    /// <summary>Fills it with balls that bear these multipliers.</summary>
    public void Fill(RandomStrip<long> table)
    {
        // There are 18 balls whatever the table's length: a short table repeats, and entries past
        // the 18th get no ball. The table must not be empty, as its count is a divisor below.
        for (var i = 0; i < Count; i++)
        {
            var ball = Globe.Add("Ball");
            ball.SetAnchors(new(0.5f), new(0.5f));
            ball.SizeDelta = new(BallRadius * 2);
            // Rows of four, every second one shifted by 0.3. Ball 5 is in row 1, column 1, so it
            // starts at (-0.2, -1) times 68.4. That spacing is less than the diameter of 72, so
            // Collide pushes neighbours apart from the start.
            ball.LocalPosition = new Vector2(i % 4 - 1.5f + i / 4 % 2 * 0.3f, i / 4 - 2) * BallRadius * 1.9f;
            var image = ball.Add<Image>();
            (image.Picture, image.Touch) = (Picture(table, i % table.Count), false);
            _balls.Add(ball.Add<AddForceOnTrigger>());
        }
    }

    /// <summary>For a routine: mixes, and lets the drawn ball come out.</summary>
    public IEnumerator Drop(BonusController_Long draw)
    {
        _mixing = true;
        AudioEntity.Instance.PlayEffect("Brixalotto_spin");
        yield return Wait.Seconds(MixTime);
        _mixing = false;
        // Hides the ball that Fill gave the drawn entry, which holds for tables of up to 18
        // entries. The picture below is taken from the draw itself, so the result shown is right
        // for longer ones too.
        _balls[draw.awardIndex % Count].Node.ActiveSelf = false;
        FindImageAndSetTexture(Node, "Result/Ball", Picture(draw.bonusElements!, draw.awardIndex) + "#280x280");
        FindSceneObjectAndSetActive(Node, "Result", true);
        AudioEntity.Instance.PlayEffect("Brixalotto_win");
        yield return Wait.Seconds(2);
    }

    protected override void Update()
    {
        // Reach is the farthest a ball's centre may lie from the middle without its edge leaving
        // the globe.
        var (reach, pull) = (Globe.Size.X / 2 - BallRadius, Gravity.Value * Metre * Clock.Step);
        for (var i = 0; i < _balls.Count; i++)
        {
            var ball = _balls[i];
            var place = ball.Node.LocalPosition;
            // While mixing, balls in the lower middle are kicked again and again; without this,
            // gravity and damping would let them settle.
            if (_mixing && place.Y < -reach * 0.6f && MathF.Abs(place.X) < reach * 0.5f) ball.OnTriggerEnter();
            // Damping is applied per frame, and the cap below keeps kicks from building up without
            // limit.
            var velocity = (ball.Velocity + pull) * 0.99f;
            if (velocity.Length() > Fastest) velocity *= Fastest / velocity.Length();
            place += velocity * Clock.Step;
            if (place.Length() > reach)
            {
                var outward = Vector2.Normalize(place);
                place = outward * reach;
                // Only the outward part of the speed is turned back: 100 outward becomes 45
                // inward. A ball already moving inward keeps its speed.
                velocity -= outward * Math.Max(0, Vector2.Dot(velocity, outward)) * (1 + Bounce);
            }
            (ball.Node.LocalPosition, ball.Velocity) = (place, velocity);
            if (_mixing) ball.Node.Rotation -= velocity.X * Clock.Step;
            // Looks only at earlier balls, so each pair is handled once a frame, after both have
            // moved.
            for (var other = 0; other < i; other++) Collide(ball, _balls[other]);
        }
    }

    static void Collide(AddForceOnTrigger a, AddForceOnTrigger b)
    {
        var between = a.Node.LocalPosition - b.Node.LocalPosition;
        var overlap = BallRadius * 2 - between.Length();
        // Two balls on the same spot have no direction between them, and normalizing zero would
        // give NaN; a hidden ball, such as the drawn one, must not push the others.
        if (overlap <= 0 || between == default || !a.Node.ActiveSelf || !b.Node.ActiveSelf) return;
        var away = Vector2.Normalize(between);
        a.Node.LocalPosition += away * overlap / 2;
        b.Node.LocalPosition -= away * overlap / 2;
        // Acts only on balls that approach each other. At a closing speed of 100 each gets 72.5
        // away from the other, so they part at 45.
        var push = away * Math.Min(0, Vector2.Dot(a.Velocity - b.Velocity, away)) * (1 + Bounce) / 2;
        (a.Velocity, b.Velocity) = (a.Velocity - push, b.Velocity + push);
    }

    /// <summary>
    /// Builds the picture's key from the multiplier and a palette; the seventh entry starts the
    /// palettes again.
    /// </summary>
    static string Picture(RandomStrip<long> table, int index) =>
        $"LotteryBall:{table.GetValue(index)}X:{Palettes[index % Palettes.Length]}";
}
