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

    /// <summary>Direction of flight in degrees, counter-clockwise from the right, and the width of the fan around it.</summary>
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

    /// <summary>One of these colours each; none gives <see cref="Graphic.Colour"/>.</summary>
    [Set] public List<Colour> Colours { get; set; } = [];

    public bool Playing { get; private set; }

    public void Play() => Playing = true;

    /// <summary>No new ones come; those in the air fly on.</summary>
    public void Stop() => Playing = false;

    /// <summary>Lets some go at once, playing or not.</summary>
    public void Emit(int count) { _ = count; }

    protected internal override void Draw(Painter painter) { }
}
