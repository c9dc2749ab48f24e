using Engine.Animation;
using Engine.Graphics;
using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.UI.Wheels;

/// <summary>
/// A disc of equal wedges that comes to rest on a chosen one. Give it its table, choose or draw the result, start it,
/// and wait for the end. The node is what turns; its first wedge stands at the top, the others follow clockwise.
/// </summary>
/// <typeparam name="T">The kind of number in the wedges.</typeparam>
public abstract class PrizeWheel<T> : Component where T : struct
{
    /// <summary>Seconds between two ticks at least: a fast wheel would drone.</summary>
    const double Hush = 0.05;

    Motion? _roll;
    WheelRun? _run;
    float _time;
    float _peg;
    double _ticked;
    bool _ready = true;
    GameCallback? _onWheelStartRoll, _onWheelEnd, _onTrigerCollision;

    /// <summary>What a wedge says, in order; without any, the first label of each child of the disc.</summary>
    public List<Label> itemTexts = [];

    /// <summary>Gives way to the pegs; without one, "Pointer" beside the disc.</summary>
    public Node? pointTrans;

    /// <summary>Sparks that fly at each peg.</summary>
    public Particles? tickEffect;

    /// <summary>Turns counter-clockwise.</summary>
    public bool isReverse;

    /// <summary>Seconds from the start to rest, 0.36 more or less as the wedge lies.</summary>
    public float runTime = 6;

    /// <summary>More whole turns than usual.</summary>
    public int TestCicle;

    public WheelPointMotion? wheelPointMotion { get; private set; }

    /// <summary>Its value is the prize of the next or the last run.</summary>
    public GameAward awardInfo { get; } = new();

    /// <summary>The wedge to stop at; a fraction lies between two.</summary>
    public float awardIndex { get; private set; }

    public RandomStrip<T>? wheelElements { get; private set; }

    /// <summary>The width of a wedge in degrees.</summary>
    public float angleInterval => Count == 0 ? 360 : 360f / Count;

    protected int Count => wheelElements?.Count ?? 0;

    protected override void Created()
    {
        if (itemTexts.Count == 0)
            itemTexts = [.. Node.Children.Select(static c => c.GetBelow<Label>()).OfType<Label>()];
        pointTrans ??= Node.Parent?.Find("Pointer");
        if (pointTrans.Exists()) wheelPointMotion = new(pointTrans);
        _peg = Peg;
    }

    public void OnInitGameConfig(GameCallback? onWheelStartRoll, GameCallback? onWheelEnd,
        GameCallback? onTrigerCollision) =>
        (_onWheelStartRoll, _onWheelEnd, _onTrigerCollision) = (onWheelStartRoll, onWheelEnd, onTrigerCollision);

    /// <summary>
    /// Takes the table, its values times <paramref name="m"/>, and writes the labels. The table itself isn't changed.
    /// </summary>
    protected void SetTable(RandomStrip<T> randomStrip, double m)
    {
        wheelElements = new(randomStrip);
        if (Get<WheelFace>() is { } face)
            itemTexts = face.Lay([.. wheelElements.weightDatas.Select(static e => Utilities.CastValueDouble(e.value))]);
        for (var i = 0; i < Count; i++)
        {
            var entry = wheelElements.weightDatas[i];
            if (m != 1) entry.SetValue(Times(entry.value, m));
            entry.SetFlag(randomStrip.GetFlag(i));
            Write(i);
        }
        _peg = Peg;
    }

    /// <summary>Prizes are exact, and cut to whole numbers.</summary>
    static T Times(T value, double m)
    {
        var product = (decimal)Utilities.CastValueDouble(value) * (decimal)m;
        return Utilities.CastValue<T>(typeof(T) == typeof(float) ? product : decimal.Truncate(product));
    }

    /// <summary>Shows a wedge's own value.</summary>
    protected virtual void Write(int index) =>
        ChangeUIInfo(index, Utilities.CastValueDouble(wheelElements!.GetValue(index)));

    /// <summary>Shows a value on a wedge, whatever its own is.</summary>
    public virtual void ChangeUIInfo(int index, double value)
    {
        if (Text(index) is { } label && !WriteOwn(label, value)) label.Text = Utilities.AbbreviateNumberWithOneF(value);
    }

    protected Label? Text(int index) => itemTexts.ElementAtOrDefault(index).Living();

    /// <summary>Lets the owner write a label in its own form.</summary>
    protected virtual bool WriteOwn(Label label, double value) => false;

    /// <summary>Draws a wedge by weight.</summary>
    public void CreateData()
    {
        if (Count == 0) return;
        var drawn = wheelElements!.CreateResult(1)[0];
        SetData(Utilities.CastValueDouble(drawn), wheelElements.resultStartAtReel);
    }

    public void SetData(double v, float index)
    {
        awardInfo.v = v;
        awardIndex = index;
        if (_roll is not { Done: false }) _ready = true;
    }

    /// <summary>
    /// Whether it still waits for its start: not while it turns, nor after it, until it gets a new result.
    /// </summary>
    public bool CheckRollState() => _ready;

    public virtual void StartRoll()
    {
        _ready = false;
        _onWheelStartRoll?.Invoke();
        var run = _run = new WheelRun(Rest, runTime, MathF.Min(7, angleInterval / 3), TestCicle);
        _time = 0;
        Roll(run.Seconds, time => run.At(_time = time));
    }

    /// <summary>
    /// Lets a turning wheel come to its end soon: it brakes evenly from the speed that it has. One that still speeds up
    /// does that first, and one that would be at rest sooner goes on as it is.
    /// </summary>
    public void StopRoll()
    {
        if (_run is not { } run || _roll is not { Done: false }) return;
        if (_time < WheelRun.AtFullSpeed)
        {
            this.After(WheelRun.AtFullSpeed - _time, () =>
            {
                if (_run == run) StopRoll();
            });
            return;
        }
        var speed = run.Speed(_time);
        // A quarter of a turn is the shortest way on which full speed can be braked.
        var least = 90 * MathF.Pow(speed / WheelRun.FullSpeed, 2);
        var way = Rest < least ? Rest + 360 : Rest;
        var seconds = 2 * way / speed;
        if (!(seconds < run.Seconds - _time)) return;
        _run = null;
        Roll(seconds, time => way * (1 - (1 - time / seconds) * (1 - time / seconds)));
    }

    public T GetWedgeValueByIndex(int index) => index >= 0 && index < Count ? wheelElements!.GetValue(index) : default;
    public T GetTargetWedgeValue() => GetWedgeValueByIndex((int)MathF.Floor(awardIndex));
    public bool GetTargetWedgeFlag() => wheelElements?.GetFlag((int)MathF.Floor(awardIndex)) ?? false;

    /// <summary>Degrees on the stage, to go on from where another wheel stood.</summary>
    public void SetWheelTransformRotation(float rotation)
    {
        Node.WorldRotation = rotation;
        _peg = Peg;
    }

    public float GetWheelTransformRotation() => Node.WorldRotation;

    /// <summary>Where the disc comes to rest, in degrees.</summary>
    protected virtual float Target => awardIndex % Math.Max(1, Count) * angleInterval;

    /// <summary>Degrees from here to there, in the direction in which it turns.</summary>
    float Rest
    {
        get
        {
            var way = isReverse ? Target - Node.Rotation : Node.Rotation - Target;
            return way - 360 * MathF.Floor(way / 360);
        }
    }

    /// <summary>The pegs stand between the wedges; this is the number of the last one that has gone by.</summary>
    float Peg => MathF.Floor(Way + 0.5f);

    /// <summary>In wedges, growing as it turns.</summary>
    float Way => (isReverse ? Node.Rotation : -Node.Rotation) / angleInterval;

    /// <param name="way">Degrees from the start, after so many seconds.</param>
    void Roll(float seconds, Func<float, float> way)
    {
        _roll?.Kill();
        var (from, target, sign) = (Node.Rotation, Target, isReverse ? 1 : -1);
        _roll = Tween.Run(0f, seconds, seconds, Turn, ActionCurve.Linear, end: () =>
        {
            Node.Rotation = target;
            _peg = Peg;
            _onWheelEnd?.Invoke();
        }, owner: this);

        void Turn(float time) => Node.Rotation = from + sign * way(time);
    }

    protected override void LateUpdate()
    {
        if (Count < 2) return;
        var (peg, passed) = (Peg, Peg != _peg);
        _peg = peg;
        wheelPointMotion?.Follow((peg + 0.5f - Way) * angleInterval, passed, isReverse);
        if (!passed) return;
        _onTrigerCollision?.Invoke();
        if (tickEffect.Exists()) tickEffect.Play();
        if (_roll is not { Done: false } || Stage.Clock.Time < _ticked + Hush) return;
        _ticked = Stage.Clock.Time;
        AudioEntity.Instance.PlayEffect("WheelTick");
    }
}
