using Engine.Graphics;
using Engine.Objects;

namespace Dev.Screens;

/// <summary>
/// Symbols that are composed of others, or of shapes and letters, become pictures like all the rest: a reel then draws
/// one quad for each. Every node "folder/name" of the screens in content/screens/art is one.
/// </summary>
public sealed class ArtCommand : ICommand
{
    const int Sharpness = 2;

    public string Name => "art";
    public string Usage => "[SCREEN...]";
    public string Summary => "Draws the pictures that are composed in content/screens/art into content/pictures.";

    public int Run(string[] args)
    {
        var library = Workshop.Open();
        var names = args.Length > 0 ? args
            : [.. Directory.GetFiles("content/screens/art", "*.xml").Select(f => Path.GetFileNameWithoutExtension(f))];
        foreach (var name in names)
        {
            if (library.Build(name) is not { } sheet) throw new UsageException($"no screen '{name}'");
            foreach (var folder in sheet.Children)
            {
                Directory.CreateDirectory($"content/pictures/{folder.Name}");
                foreach (var picture in folder.Children.ToArray())
                {
                    var file = $"content/pictures/{folder.Name}/{picture.Name}.png";
                    File.WriteAllBytes(file, Draw(picture));
                    Console.WriteLine(file);
                }
            }
        }
        return 0;
    }

    static byte[] Draw(Node picture)
    {
        using var stage = new Stage(seed: 7);
        var size = picture.Size;
        stage.Resize(size);
        stage.Root.Add(picture);
        picture.SetAnchors(new(0.5f), new(0.5f));
        (picture.OffsetMin, picture.OffsetMax) = (-size / 2, size / 2);
        stage.Step();
        var target = new PixelTarget((int)size.X * Sharpness, (int)size.Y * Sharpness) { Ground = 0 };
        SceneRenderer.Of(stage).Draw(new Painter(target));
        return Png.Write(target.Width, target.Height, Array.ConvertAll(target.Pixels, Straight));
    }

    /// <summary>Files hold colours that are not multiplied by their cover.</summary>
    static uint Straight(uint pixel)
    {
        var cover = pixel >> 24;
        if (cover is 0 or 255) return pixel;
        var straight = cover << 24;
        for (var part = 0; part < 24; part += 8)
            straight |= Math.Min(255, ((pixel >> part & 255) * 255 + cover / 2) / cover) << part;
        return straight;
    }
}
