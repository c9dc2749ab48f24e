using System.Runtime.InteropServices;
using StbImageSharp;

namespace Engine.Graphics;

/// <summary>Reads PNG and JPEG files. Pixels are R, G, B, A with straight alpha, rows from the top.</summary>
/// <remarks>Whatever is wrong with a file raises <see cref="InvalidDataException"/>.</remarks>
public static class PictureFile
{
    const int MaxSide = 8192;

    /// <summary>The size in the file's head.</summary>
    public static (int Width, int Height) ReadSize(Stream file)
    {
        Span<byte> head = stackalloc byte[2];
        if (file.ReadAtLeast(head, 2, throwOnEndOfStream: false) < 2 || head is not ([0x89, 0x50] or [0xFF, 0xD8]))
            throw new InvalidDataException("neither a PNG nor a JPEG file");
        file.Position = 0;
        var info = Decode(() => ImageInfo.FromStream(file))
            ?? throw new InvalidDataException("a picture file with a broken head");
        if (info.Width is < 1 or > MaxSide || info.Height is < 1 or > MaxSide)
            throw new InvalidDataException($"a picture of {info.Width} × {info.Height}");
        return (info.Width, info.Height);
    }

    public static (int Width, int Height, uint[] Pixels) Read(byte[] file)
    {
        ReadSize(new MemoryStream(file));
        var image = Decode(() => ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha));
        return (image.Width, image.Height, MemoryMarshal.Cast<byte, uint>(image.Data).ToArray());
    }

    static T Decode<T>(Func<T> decode)
    {
        try
        {
            return decode();
        }
        catch (Exception e) when (e is not IOException)
        {
            throw new InvalidDataException($"a broken picture file: {e.Message}", e);
        }
    }
}
