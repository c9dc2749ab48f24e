using System.Globalization;
using Engine.Graphics;
using Engine.Objects;

namespace Dev.Screens;

public sealed class ShotsCommand : ICommand
{
    const int Columns = 3, Rows = 4, Width = 480, Height = 270, Caption = 28;

    public string Name => "shots";
    public string Usage => "[NAME...] [--out DIR] [--size WIDTHxHEIGHT] [--at SECONDS] [--film FRAMES] [--every SECONDS]";
    public string Summary => "Draws scenes and dialogs with sample data into numbered contact sheets, and each into a picture of its own; or one at several moments.";

    public int Run(string[] args)
    {
        var options = new Arguments(args, "out", "size", "at", "film", "every");
        var library = Workshop.Open();
        if (options.Words.FirstOrDefault(n => !library.Has(n)) is { } unknown) throw new UsageException($"no screen '{unknown}'");
        if (!double.TryParse(options.Text("at", "2.5"), CultureInfo.InvariantCulture, out var seconds)) throw new UsageException("--at needs seconds");
        if (!int.TryParse(options.Text("film", "1"), out var frames) || frames < 1) throw new UsageException("--film needs a number of frames");
        if (!double.TryParse(options.Text("every", "0.0167"), CultureInfo.InvariantCulture, out var every)) throw new UsageException("--every needs seconds");
        if (options.Text("size", "1280x720").Split('x') is not [var wide, var high]
            || !int.TryParse(wide, out var width) || !int.TryParse(high, out var height)) throw new UsageException("--size needs a window's size, such as 1024x768");
        var folder = Directory.CreateDirectory(options.Text("out", "out/shots")).FullName;
        // What others extend is seen in them, filled.
        string[] names = options.Words.Count > 0 ? [.. options.Words]
            : [.. library.Names.Where(n => library.Find(n)?.Kind is "Scene" or "Dialog" && library.FolderOf(n) != "base").Except(library.Names.Select(library.BaseOf))!];

        var easel = new Easel(library, width, height);
        var pictures = new List<(string Name, uint[] Small)>();
        foreach (var name in names)
        {
            foreach (var (at, picture) in easel.Film(name, seconds, every, frames))
            {
                var title = frames == 1 ? name : string.Create(CultureInfo.InvariantCulture, $"{name} {at:0.000}");
                picture.SavePng(Path.Combine(folder, title + ".png"));
                pictures.Add((title, Shrink(picture)));
            }
        }
        if (pictures.Count > 1)
        {
            var number = 0;
            foreach (var page in pictures.Chunk(Columns * Rows))
            {
                var path = Path.Combine(folder, $"sheet-{++number:00}.png");
                File.WriteAllBytes(path, Sheet(page, (number - 1) * Columns * Rows));
                Console.WriteLine(path);
            }
        }
        else if (names.Length == 1) Console.WriteLine(Path.Combine(folder, names[0] + ".png"));
        foreach (var error in easel.Errors.Values) Console.Error.WriteLine(error);
        return easel.Errors.Count == 0 ? 0 : 1;
    }

    static byte[] Sheet((string Name, uint[] Small)[] page, int first)
    {
        int rows = (page.Length + Columns - 1) / Columns, width = Math.Min(Columns, page.Length) * Width, height = rows * (Height + Caption);
        var pixels = new uint[width * height];
        for (var i = 0; i < page.Length; i++)
        {
            int left = i % Columns * Width, top = i / Columns * (Height + Caption);
            Copy(Write($"{first + i + 1}  {page[i].Name}"), Caption, top);
            Copy(page[i].Small, Height, top + Caption);

            void Copy(uint[] from, int lines, int y)
            {
                for (var line = 0; line < lines; line++) Array.Copy(from, line * Width, pixels, (y + line) * width + left, Width);
            }
        }
        return Png.Write(width, height, pixels);
    }

    static readonly PixelTarget CaptionTarget = new(Width, Caption);
    static readonly Painter CaptionPainter = new(CaptionTarget);

    /// <summary>The caption's pixels, until the next is written.</summary>
    static uint[] Write(string caption)
    {
        using var stage = new Stage(seed: 1);
        stage.Resize(new(Width, Caption));
        stage.Root.Add("Caption").Stretch(2).Add(new Label { Text = caption, Style = "body", Size = 18, Tags = false });
        SceneRenderer.Of(stage).Draw(CaptionPainter);
        return CaptionTarget.Pixels;
    }

    /// <summary>Fitted into its place on the sheet: each small pixel is the mean of those that it covers.</summary>
    static uint[] Shrink(PixelTarget picture)
    {
        var small = new uint[Width * Height];
        Array.Fill(small, 0xFF000000);
        int width = Math.Min(Width, picture.Width * Height / picture.Height), height = Math.Min(Height, picture.Height * Width / picture.Width);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                int x0 = x * picture.Width / width, x1 = Math.Max(x0 + 1, (x + 1) * picture.Width / width);
                int y0 = y * picture.Height / height, y1 = Math.Max(y0 + 1, (y + 1) * picture.Height / height);
                uint r = 0, g = 0, b = 0, n = (uint)((x1 - x0) * (y1 - y0));
                for (var v = y0; v < y1; v++)
                    for (var u = x0; u < x1; u++)
                    {
                        var pixel = picture.Pixels[v * picture.Width + u];
                        (r, g, b) = (r + (pixel & 255), g + (pixel >> 8 & 255), b + (pixel >> 16 & 255));
                    }
                small[y * Width + x] = 0xFF000000 | b / n << 16 | g / n << 8 | r / n;
            }
        return small;
    }
}
