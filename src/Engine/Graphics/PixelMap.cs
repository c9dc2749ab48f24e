/*
 * Holds a picture as packed pixels, alpha in the top byte, and derives other pictures from it.
 * FromStraight brings in straight colours; Half, DrawnOut, OnShadow and TurnHue then leave their
 * source as it is and return a map with an array of its own. They rely on the alpha being
 * multiplied in: clear pixels then add no colour to a mean, and no channel should exceed its
 * alpha.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Graphics;

/// <summary>Pixels with their alpha multiplied in, rows from the top.</summary>
sealed record PixelMap(int Width, int Height, uint[] Pixels)
{
    /// <summary>
    /// Works in place: the caller's array is overwritten and becomes the map's own, so a second
    /// call on it would multiply the alpha in twice.
    /// </summary>
    public static PixelMap FromStraight(int width, int height, uint[] pixels)
    {
        for (var i = 0; i < pixels.Length; i++)
        {
            uint c = pixels[i], a = c >> 24;
            if (a == 255) continue;
            // Division rounds down, so a channel can't end above its alpha: 100 at alpha 128 gives
            // 12800 / 255 = 50.
            pixels[i] = (c & 255) * a / 255 | (c >> 8 & 255) * a / 255 << 8 | (c >> 16 & 255) * a / 255 << 16 | a << 24;
        }
        return new(width, height, pixels);
    }

    /// <summary>Half as wide and high; each pixel is the mean of four.</summary>
    public PixelMap Half()
    {
        // An odd size loses its last row or column, 5 becoming 2. A side of 1 stays 1, and there
        // the Min calls below read the same pixel twice instead of going past the end.
        int width = Math.Max(1, Width / 2), height = Math.Max(1, Height / 2);
        var half = new uint[width * height];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                int top = y * 2 * Width, below = Math.Min(y * 2 + 1, Height - 1) * Width, left = x * 2,
                    right = Math.Min(left + 1, Width - 1);
                uint a = Pixels[top + left], b = Pixels[top + right], c = Pixels[below + left],
                    d = Pixels[below + right], mean = 0;
                // The 2 added before dividing rounds to the nearest: 1, 0, 0 and 1 give 4 / 4 = 1.
                for (var shift = 0; shift < 32; shift += 8)
                    mean |= ((a >> shift & 255) + (b >> shift & 255) + (c >> shift & 255) + (d >> shift & 255)
                        + 2) / 4 << shift;
                half[y * width + x] = mean;
            }
        return new(width, height, half);
    }

    /// <summary>
    /// Each pixel becomes the mean of those up to so far above and below it; the map grows by as much.
    /// </summary>
    public PixelMap DrawnOut(int reach)
    {
        // A running sum goes down each column, so the cost doesn't grow with the reach. With a
        // reach of 2 the window is 5: output row y covers source rows y - 4 to y, which centres it
        // on y - 2. Add skips rows outside the map, but the divisor stays 5, so both ends fade
        // out.
        var (height, window) = (Height + 2 * reach, 2 * reach + 1);
        var pixels = new uint[Width * height];
        Span<int> sums = stackalloc int[4];
        for (var x = 0; x < Width; x++)
        {
            sums.Clear();
            for (var y = 0; y < height; y++)
            {
                Add(sums, y, x, 1);
                Add(sums, y - window, x, -1);
                uint mean = 0;
                for (var part = 0; part < 4; part++) mean |= (uint)(sums[part] / window) << part * 8;
                pixels[y * Width + x] = mean;
            }
        }
        return new(Width, height, pixels);

        void Add(Span<int> to, int y, int x, int sign)
        {
            if (y < 0 || y >= Height) return;
            var pixel = Pixels[y * Width + x];
            for (var part = 0; part < 4; part++) to[part] += sign * (int)(pixel >> part * 8 & 255);
        }
    }

    /// <summary>The same on its own soft shadow, with a margin on every side.</summary>
    public PixelMap OnShadow(int margin, int drop, float blur, Colour colour)
    {
        int width = Width + 2 * margin, height = Height + 2 * margin;
        var pixels = new uint[width * height];
        // The shadow is worked out in the memory of the pixels that it becomes.
        var shade = MemoryMarshal.Cast<uint, float>(pixels.AsSpan());
        // Only the alpha casts the shadow. The drop may not exceed the margin either way, or the
        // first or last rows would land outside the array.
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
                shade[(y + margin + drop) * width + x + margin] = (Pixels[y * Width + x] >> 24) / 255f;
        Soften(shade, width, height, blur);
        var paint = new Vector4(colour.R, colour.G, colour.B, 1) * colour.A;
        // A float and a pixel share the same four bytes, so shade[i] must be read before pixels[i]
        // is written, and the blur has to be finished by then.
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = shade[i] > 0.001f ? Ramp.Pack(paint * MathF.Min(1, shade[i])) : 0;
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
            {
                var above = Pixels[y * Width + x];
                ref var below = ref pixels[(y + margin) * width + x + margin];
                // What the shadow keeps under this pixel: nothing under an opaque one, all under a
                // clear one, which is left untouched.
                var rest = 255 - (above >> 24);
                if (rest == 0) below = above;
                else if (rest < 255)
                    below = Sum(above, below, rest, 0) | Sum(above, below, rest, 8) | Sum(above, below, rest,
                        16) | Sum(above, below, rest, 24);
            }
        return new(width, height, pixels);
    }

    /// <summary>Blurs by a bell curve of this standard deviation in pixels.</summary>
    public static void Soften(Span<float> shade, int width, int height, float blur)
    {
        // Three plain means in a row come close to it.
        var radius = Math.Max(1, (int)MathF.Round((MathF.Sqrt(4 * blur * blur + 1) - 1) / 2));
        // Three means of width w have a variance of (w² - 1) / 4 together; setting that to blur²
        // gives the radius above. A blur of 3 gives w = 6.08 and a radius of 3.
        for (var pass = 0; pass < 3; pass++)
        {
            Mean(shade, width, height, 1, width, radius);
            Mean(shade, height, width, width, 1, radius);
        }
    }

    /// <summary>
    /// One channel of above + below * rest / 255, rounded. The limit of 255 keeps a sum from
    /// spilling into the next channel.
    /// </summary>
    static uint Sum(uint above, uint below, uint rest, int shift) =>
        Math.Min(255, (above >> shift & 255) + ((below >> shift & 255) * rest + 127) / 255) << shift;

    /// <summary>
    /// A running mean along lines of values that lie step apart, with stride between the starts of
    /// lines; swapping the two turns rows into columns. Values beyond the ends count as 0, so shade
    /// fades at the border.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Mean(Span<float> shade, int length, int lines, int step, int stride, int radius)
    {
        var part = 1f / (2 * radius + 1);
        // The sum still needs old values behind the place being written, hence the copy.
        var before = new float[length];
        for (var line = 0; line < lines; line++)
        {
            var start = line * stride;
            for (var i = 0; i < length; i++) before[i] = shade[start + i * step];
            var sum = 0f;
            for (var i = 0; i < radius && i < length; i++) sum += before[i];
            for (var i = 0; i < length; i++)
            {
                if (i + radius < length) sum += before[i + radius];
                if (i - radius - 1 >= 0) sum -= before[i - radius - 1];
                shade[start + i * step] = sum * part;
            }
        }
    }

    /// <summary>Colours turned about the axis of the grays: 120 degrees make red green.</summary>
    public PixelMap TurnHue(float degrees)
    {
        // Turning leaves alpha alone but can push a channel above it or below 0; Min cuts the
        // first and Pack the second.
        var turn = Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(Vector3.One), float.DegreesToRadians(degrees));
        return new(Width, Height, Array.ConvertAll(Pixels, pixel =>
        {
            var colour = Ramp.Unpack(pixel);
            return Ramp.Pack(Vector4.Min(Vector4.Transform(colour, turn), new(colour.W)));
        }));
    }
}
