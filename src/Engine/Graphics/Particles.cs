using System.Numerics;
using Engine.Objects;

namespace Engine.Graphics;

/// <summary>Many small pictures that fly and fade. They start somewhere in the node's rectangle.</summary>
public sealed class Particles : Graphic
{
    public Particles() => Touch = false;

    /// <summary>A picture's name; none gives small rectangles, as of paper.</summary>
    [Set] public string Picture { get; set; } = "";

    /// <summary>New ones a second while it plays.</summary>
    [Set] public float Rate { get; set; } = 20;

    /// <summary>This many at once at the start.</summary>
    [Set] public int Burst { get; set; }

    /// <summary>Seconds until no more come; 0 for ever.</summary>
    [Set] public float Duration { get; set; }

    /// <summary>Starts by itself when shown.</summary>
    [Set] public bool AutoPlay { get; set; } = true;

    /// <summary>Least and most seconds that one lives.</summary>
    [Set] public Vector2 Life { get; set; } = new(1, 2);

    [Set] public Vector2 Speed { get; set; } = new(100, 200);

    /// <summary>
    /// Direction of flight in degrees, counter-clockwise from the right, and the width of the fan around it.
    /// </summary>
    [Set] public float Direction { get; set; } = 90;

    [Set] public float Spread { get; set; } = 360;

    [Set] public Vector2 Gravity { get; set; } = new(0, -300);

    /// <summary>Least and most size in pixels.</summary>
    [Set] public Vector2 Size { get; set; } = new(10, 20);

    /// <summary>Multiplies <see cref="Size"/>.</summary>
    [Set] public float SizeFactor { get; set; } = 1;

    /// <summary>Size at the end of life, as a part of the first.</summary>
    [Set] public float EndSize { get; set; } = 1;

    /// <summary>Turning speed in degrees a second, either way.</summary>
    [Set] public float Spin { get; set; } = 180;

    /// <summary>Turns over in the air, as coins and paper do.</summary>
    [Set] public bool Tumble { get; set; }

    /// <summary>One of these colours each; none gives <see cref="Graphic.Colour"/>.</summary>
    [Set] public List<Colour> Colours { get; set; } = [];

    struct Spark
    {
        public Vector2 At, Speed;
        public float Age, Life, Size, Turn, Spin, Flip;
        public Colour Colour;
    }

    readonly List<Spark> _sparks = [];
    float _due, _played;

    public bool Playing { get; private set; }

    /// <summary>How many are in the air.</summary>
    public int Count => _sparks.Count;

    public void Play()
    {
        (Playing, _played, _due) = (true, 0, 0);
        Emit(Burst);
    }

    /// <summary>No new ones come; those in the air fly on.</summary>
    public void Stop() => Playing = false;

    protected override void Shown()
    {
        if (AutoPlay) Play();
    }

    protected override void Hidden()
    {
        Playing = false;
        _sparks.Clear();
    }

    /// <summary>Lets some go at once, playing or not.</summary>
    public void Emit(int count)
    {
        var random = Stage.Random;
        var area = Area;
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos((Direction + (Next(0, 1) - 0.5f) * Spread) * (MathF.PI / 180));
            _sparks.Add(new()
            {
                At = new(Next(area.Left, area.Right), Next(area.Bottom, area.Top)),
                Speed = new Vector2(cos, sin) * Next(Speed.X, Speed.Y),
                Life = Next(Life.X, Life.Y),
                Size = Next(Size.X, Size.Y) * SizeFactor,
                Turn = Next(0, 360),
                Spin = Next(-Spin, Spin),
                Flip = Next(0, MathF.Tau),
                Colour = Colours.Count > 0 ? Colours[random.Next(Colours.Count)] * Colour : Colour,
            });
        }

        float Next(float from, float to) => from + (to - from) * random.NextSingle();
    }

    protected override void Update()
    {
        const float step = Timing.Clock.Step;
        if (Playing)
        {
            _played += step;
            if (Duration > 0 && _played > Duration) Playing = false;
            for (_due += Rate * step; _due >= 1; _due--) Emit(1);
        }
        var kept = 0;
        for (var i = 0; i < _sparks.Count; i++)
        {
            var spark = _sparks[i];
            spark.Age += step;
            if (spark.Age >= spark.Life) continue;
            spark.Speed += Gravity * step;
            spark.At += spark.Speed * step;
            spark.Turn += spark.Spin * step;
            spark.Flip += spark.Spin * step * 0.05f;
            _sparks[kept++] = spark;
        }
        _sparks.RemoveRange(kept, _sparks.Count - kept);
    }

    protected internal override void Draw(Painter painter)
    {
        if (_sparks.Count == 0) return;
        var space = painter.Transform;
        var picture = Pictures.Find(Picture);
        var paper = Styles.Game.Shape("paper");
        foreach (var spark in _sparks)
        {
            var age = spark.Age / spark.Life;
            // In at once, out over the last quarter of life.
            var colour = spark.Colour.WithAlpha(spark.Colour.A * MathF.Min(1, (1 - age) * 4));
            var size = spark.Size * (1 + (EndSize - 1) * age);
            // Turning over in the air shows as a changing width; seen from its edge, a thing is still as thick as it
            // is.
            var flip = MathF.Cos(spark.Flip);
            flip = MathF.CopySign(MathF.Max(MathF.Abs(flip), 0.16f), flip);
            painter.Transform = Matrix3x2.CreateScale(Tumble ? flip : 1,
                1) * Matrix3x2.CreateRotation(spark.Turn * (MathF.PI / 180))
                * Matrix3x2.CreateTranslation(spark.At) * space;
            var box = new Area(-size / 2, -size / 2, size, size);
            if (picture != null) painter.Picture(picture, box, colour, shadow: false);
            else if (paper != null)
            {
                // Whole sizes, so that few pictures serve them all.
                float width = MathF.Ceiling(size), height = MathF.Ceiling(size * 0.64f);
                painter.Shape(paper, Palette.Default, new(-width / 2, -height / 2, width, height), colour);
            }
        }
        painter.Transform = space;
    }
}
