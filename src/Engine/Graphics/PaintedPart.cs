using System.Globalization;
using System.Numerics;
using Engine.Objects;
using Engine.Screens;

namespace Engine.Graphics;

/// <summary>
/// A part of the screens as a picture: "TileMedal:1f43a:jade" (see <see cref="PartUse"/>). "#150x120" after it asks for
/// another size: the part is scaled to that height, and what is pinned to its edges follows them.
/// </summary>
sealed class PaintedPart
{
    /// <summary>Pixels of the picture to one of the part.</summary>
    public const int Sharpness = 2;

    /// <summary>Pixels of the picture around the part's box, for glows and whatever reaches over.</summary>
    public const int Bleed = 32;

    const int LeastPage = 1024, LargestPage = 4096;

    readonly PartUse _use;
    readonly Vector2 _size;
    readonly float _scale;

    PaintedPart(PartUse use, Vector2 own, Vector2? size)
    {
        (_use, _size) = (use, size ?? own);
        _scale = MathF.Min(_size.Y / own.Y, _size.X / MathF.Min(own.X, own.Y));
    }

    /// <summary>Of the picture, without its bleed.</summary>
    public Vector2 Size => Vector2.Round(_size) * Sharpness;

    /// <summary>Nothing if there is no such part, or if what it is given is wrong.</summary>
    public static PaintedPart? Find(string name)
    {
        var words = name.Split('#');
        var library = ScreenLibrary.Standard;
        var use = PartUse.Parse(words[0]);
        if (library.Find(use) is not { Problems.Count: 0 } part) return null;
        if (part.Size is not { X: >= 1, Y: >= 1 } || part.Inspect(library.Clips).Any()) return null;
        if (words.Length == 1) return new(use, part.Size, null);
        return words[1].Split('x') is [var x, var y] && Side(x) is > 0 and var width && Side(y) is > 0 and var height
            ? new(use, part.Size, new(width, height))
            : null;

        static int Side(string text) =>
            int.TryParse(text, CultureInfo.InvariantCulture, out var side) && side < 1900 ? side : 0;
    }

    /// <summary>On any thread.</summary>
    public PixelMap Paint()
    {
        var outer = Stage.Exists ? Stage.Current : null;
        try
        {
            return PaintOnOwnStage();
        }
        finally
        {
            outer?.Enter();
        }
    }

    PixelMap PaintOnOwnStage()
    {
        var pixels = Size + new Vector2(2 * Bleed);
        using var stage = new Stage(seed: 1);
        stage.Resize(pixels / Sharpness);
        // Worked out anew: there are thousands of these pictures, and each is painted seldom.
        var node = ScreenLibrary.Standard.Find(_use)!.Build();
        node.SetAnchors(new(0.5f), new(0.5f));
        (node.OffsetMin, node.OffsetMax, node.Scale) = (-_size / _scale / 2, _size / _scale / 2, new(_scale));
        stage.Root.Add(node);
        stage.Step();
        var target = new PixelTarget((int)pixels.X, (int)pixels.Y) { Ground = 0 };
        // Shapes are painted at the part's own size, and may glow far beyond it.
        var longest = MathF.Max(pixels.X, pixels.Y) / MathF.Min(1, _scale) * 1.3f;
        var page = Math.Clamp((int)BitOperations.RoundUpToPowerOf2((uint)longest), LeastPage, LargestPage);
        SceneRenderer.Of(stage).Draw(new Painter(target, new Atlas(target, page)) { Density = Sharpness });
        return new(target.Width, target.Height, target.Pixels);
    }
}
