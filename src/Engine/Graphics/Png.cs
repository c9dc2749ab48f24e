using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine.Graphics;

/// <summary>Reads and writes PNG files. Pixels are R, G, B, A with straight alpha, rows from the top.</summary>
public static class Png
{
    static ReadOnlySpan<byte> Signature => [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];

    const int MaxSide = 8192;

    static readonly uint[] Crc = MakeCrc();

    /// <summary>The size in the file's head.</summary>
    public static (int Width, int Height) ReadSize(ReadOnlySpan<byte> file)
    {
        if (file.Length < 33 || !file[..8].SequenceEqual(Signature)) throw new InvalidDataException("not a PNG file");
        int width = BinaryPrimitives.ReadInt32BigEndian(file[16..]), height = BinaryPrimitives.ReadInt32BigEndian(file[20..]);
        if (width is < 1 or > MaxSide || height is < 1 or > MaxSide) throw new InvalidDataException($"a PNG of {width} × {height}");
        return (width, height);
    }

    public static (int Width, int Height, uint[] Pixels) Read(byte[] file)
    {
        var (width, height) = ReadSize(file);
        int depth = file[24], kind = file[25];
        if (file[28] != 0) throw new InvalidDataException("interlaced PNG files aren't read");
        var channels = kind switch { 0 => 1, 2 => 3, 3 => 1, 4 => 2, 6 => 4, _ => throw new InvalidDataException("unknown PNG colours") };
        if (depth != 8 && !(depth < 8 && channels == 1)) throw new InvalidDataException($"PNG files with {depth} bits aren't read");
        using var data = new MemoryStream();
        ReadOnlySpan<byte> palette = [], alphas = [];
        for (var at = 8; at + 12 <= file.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));
            if (length < 0 || length > file.Length - at - 12) throw new InvalidDataException("a PNG file that ends early");
            var body = file.AsSpan(at + 8, length);
            switch (BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(at + 4)))
            {
                case 0x49444154: data.Write(body); break;
                case 0x504C5445: palette = body; break;
                case 0x74524E53: alphas = body; break;
            }
            at += length + 12;
        }
        data.Position = 0;
        int step = Math.Max(1, channels * depth / 8), stride = (width * channels * depth + 7) / 8;
        byte[] row = new byte[stride + 1], above = new byte[stride + 1];
        var pixels = new uint[width * height];
        using var unpacked = new ZLibStream(data, CompressionMode.Decompress);
        for (var y = 0; y < height; y++)
        {
            unpacked.ReadExactly(row);
            Unfilter(row, above, step);
            var to = pixels.AsSpan(y * width, width);
            var from = row.AsSpan(1);
            for (var x = 0; x < width; x++)
            {
                switch (kind)
                {
                    case 6: to[x] = BinaryPrimitives.ReadUInt32LittleEndian(from[(x * 4)..]); break;
                    case 2: to[x] = 0xFF000000u | (uint)from[x * 3 + 2] << 16 | (uint)from[x * 3 + 1] << 8 | from[x * 3]; break;
                    case 4: to[x] = (uint)from[x * 2 + 1] << 24 | from[x * 2] * 0x10101u; break;
                    default:
                        var bits = from[x * depth / 8] >> (8 - depth - x * depth % 8) & (1 << depth) - 1;
                        if (kind == 0) to[x] = 0xFF000000u | (uint)(bits * 255 / ((1 << depth) - 1)) * 0x10101u;
                        else
                            to[x] = (uint)(bits < alphas.Length ? alphas[bits] : 255) << 24 | (uint)palette[bits * 3 + 2] << 16 |
                                (uint)palette[bits * 3 + 1] << 8 | palette[bits * 3];
                        break;
                }
            }
            (row, above) = (above, row);
        }
        return (width, height, pixels);
    }

    static void Unfilter(byte[] row, byte[] above, int step)
    {
        switch (row[0])
        {
            case 1:
                for (var i = step + 1; i < row.Length; i++) row[i] += row[i - step];
                break;
            case 2:
                for (var i = 1; i < row.Length; i++) row[i] += above[i];
                break;
            case 3:
                for (var i = 1; i < row.Length; i++) row[i] += (byte)((above[i] + (i > step ? row[i - step] : 0)) / 2);
                break;
            case 4:
                for (var i = 1; i < row.Length; i++)
                {
                    int a = i > step ? row[i - step] : 0, b = above[i], c = i > step ? above[i - step] : 0;
                    int pa = Math.Abs(b - c), pb = Math.Abs(a - c), pc = Math.Abs(a + b - 2 * c);
                    row[i] += (byte)(pa <= pb && pa <= pc ? a : pb <= pc ? b : c);
                }
                break;
        }
    }

    public static byte[] Write(int width, int height, ReadOnlySpan<uint> pixels)
    {
        using var file = new MemoryStream();
        file.Write(Signature);
        Span<byte> head = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], height);
        (head[8], head[9]) = (8, 6);
        Chunk(file, "IHDR"u8, head);
        using (var data = new MemoryStream())
        {
            using (var packed = new ZLibStream(data, CompressionLevel.Fastest, leaveOpen: true))
            {
                var row = new byte[width * 4 + 1];
                row[0] = 1;
                for (var y = 0; y < height; y++)
                {
                    var last = 0u;
                    for (var x = 0; x < width; x++)
                    {
                        var pixel = pixels[y * width + x];
                        for (var i = 0; i < 4; i++) row[x * 4 + i + 1] = (byte)((pixel >> i * 8) - (last >> i * 8));
                        last = pixel;
                    }
                    packed.Write(row);
                }
            }
            Chunk(file, "IDAT"u8, data.GetBuffer().AsSpan(0, (int)data.Length));
        }
        Chunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    static void Chunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> body)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, body.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(body);
        var crc = ~0u;
        foreach (var b in kind) crc = Crc[(crc ^ b) & 255] ^ crc >> 8;
        foreach (var b in body) crc = Crc[(crc ^ b) & 255] ^ crc >> 8;
        BinaryPrimitives.WriteUInt32BigEndian(number, ~crc);
        file.Write(number);
    }

    static uint[] MakeCrc()
    {
        var table = new uint[256];
        for (var i = 0u; i < 256; i++)
        {
            var c = i;
            for (var k = 0; k < 8; k++) c = (c & 1) != 0 ? 0xEDB88320 ^ c >> 1 : c >> 1;
            table[i] = c;
        }
        return table;
    }
}
