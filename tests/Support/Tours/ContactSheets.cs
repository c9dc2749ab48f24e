/*
 * Gathers pictures as thumbnails and writes them as numbered PNG sheets. Add shrinks each picture
 * at once, so only the small pixels are kept. Save cuts the list into pages of twelve, and Sheet
 * copies each caption and thumbnail into one pixel array. Captions are drawn through a single
 * target that they all share, so each has to be copied before the next is written.
 */
namespace Support.Tours;

/// <summary>Many pictures at a glance: small, numbered and named, twelve to a sheet.</summary>
public sealed class ContactSheets
{
    /// <summary>
    /// In pixels; with its caption a picture takes 480 × 298, so a full sheet is 1440 × 1192.
    /// </summary>
    const int Columns = 3, Rows = 4, Width = 480, Height = 270, Caption = 28;

    readonly List<(string Name, uint[] Small)> _pictures = [];
    readonly PixelTarget _caption = new(Width, Caption);
    Painter? _painter;

    public int Count => _pictures.Count;

    public void Add(string name, PixelTarget picture) => _pictures.Add((name, Shrink(picture)));

    /// <param name="stem">The files' path up to their number.</param>
    public List<string> Save(string stem) => [.. _pictures.Chunk(Columns * Rows).Select((page, number) =>
    {
        // Counts from one with two digits: the first sheet's name ends in -01.png.
        var path = $"{stem}-{number + 1:00}.png";
        File.WriteAllBytes(path, Sheet(page, number * Columns * Rows));
        return path;
    })];

    /// <summary>
    /// The number of pictures on earlier sheets; with 12, this sheet's captions begin at 13.
    /// </summary>
    byte[] Sheet((string Name, uint[] Small)[] page, int first)
    {
        // Rows are rounded up: five pictures need (5 + 2) / 3 = 2. A page with fewer than three
        // pictures is only as wide as they are.
        int rows = (page.Length + Columns - 1) / Columns, width = Math.Min(Columns, page.Length) * Width,
            height = rows * (Height + Caption);
        var pixels = new uint[width * height];
        for (var i = 0; i < page.Length; i++)
        {
            // Picture 4, counted from zero, lies at left 480, top 298.
            int left = i % Columns * Width, top = i / Columns * (Height + Caption);
            Copy(Write($"{first + i + 1}  {page[i].Name}"), Caption, top);
            Copy(page[i].Small, Height, top + Caption);

            void Copy(uint[] from, int lines, int y)
            {
                for (var line = 0; line < lines; line++)
                    Array.Copy(from, line * Width, pixels, (y + line) * width + left, Width);
            }
        }
        return Png.Write(width, height, pixels);
    }

    /// <summary>The caption's pixels, until the next is written.</summary>
    uint[] Write(string caption)
    {
        using var stage = new Stage(seed: 1);
        stage.Resize(new(Width, Caption));
        stage.Root.Add("Caption").Stretch(2).Add(new Label { Text = caption, Style = "body", Size = 18, Tags = false });
        SceneRenderer.Of(stage).Draw(_painter ??= new(_caption));
        return _caption.Pixels;
    }

    /// <summary>Fitted into its place on the sheet: each small pixel is the mean of those that it covers.</summary>
    static uint[] Shrink(PixelTarget picture)
    {
        var small = new uint[Width * Height];
        // Opaque black remains to the right of or below a picture of another shape.
        Array.Fill(small, 0xFF000000);
        // The smaller limit wins, which keeps the proportions: 1280 × 720 fills 480 × 270, while
        // 1000 × 1000 becomes 270 × 270.
        int width = Math.Min(Width, picture.Width * Height / picture.Height),
            height = Math.Min(Height, picture.Height * Width / picture.Width);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                // At 1280 to 480, small pixel 1 covers columns 2 to 4. Max keeps at least one
                // column when a picture is enlarged; otherwise n could be 0 and the division fail.
                int x0 = x * picture.Width / width, x1 = Math.Max(x0 + 1, (x + 1) * picture.Width / width);
                int y0 = y * picture.Height / height, y1 = Math.Max(y0 + 1, (y + 1) * picture.Height / height);
                uint r = 0, g = 0, b = 0, n = (uint)((x1 - x0) * (y1 - y0));
                for (var v = y0; v < y1; v++)
                    for (var u = x0; u < x1; u++)
                    {
                        var pixel = picture.Pixels[v * picture.Width + u];
                        (r, g, b) = (r + (pixel & 255), g + (pixel >> 8 & 255), b + (pixel >> 16 & 255));
                    }
                // Red lies in the lowest byte; the source's alpha is dropped.
                small[y * Width + x] = 0xFF000000 | b / n << 16 | g / n << 8 | r / n;
            }
        return small;
    }
}
