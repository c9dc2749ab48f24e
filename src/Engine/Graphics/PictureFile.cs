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
        return Decode(() => Pixels(file));
    }

    /// <summary>Straight from the decoder's own memory, which spares a copy as large as the picture.</summary>
    static unsafe (int Width, int Height, uint[] Pixels) Pixels(byte[] file)
    {
        int width, height, parts;
        var decoded = StbImage.stbi__load_and_postprocess_8bit(new(new MemoryStream(file)), &width, &height, &parts, 4);
        if (decoded == null) throw new InvalidOperationException(StbImage.stbi__g_failure_reason);
        try
        {
            return (width, height, new ReadOnlySpan<uint>(decoded, width * height).ToArray());
        }
        finally
        {
            Marshal.FreeHGlobal((nint)decoded);
        }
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
