/*
 * Builds a PNG in memory: the signature, then the chunks IHDR, IDAT and IEND, each framed and
 * checksummed by Chunk. Write stores a row's pixels as differences from their left neighbours,
 * which tends to pack better, and compresses all rows into a single IDAT.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine.Graphics;

/// <summary>Writes PNG files. Pixels are R, G, B, A with straight alpha, rows from the top.</summary>
public static class Png
{
    static ReadOnlySpan<byte> Signature => [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A];

    static readonly uint[] Crc = MakeCrc();

    public static byte[] Write(int width, int height, ReadOnlySpan<uint> pixels)
    {
        using var file = new MemoryStream();
        file.Write(Signature);
        // Width and height, then 8 bits a channel and colour type 6, which is RGBA.
        Span<byte> head = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], height);
        (head[8], head[9]) = (8, 6);
        Chunk(file, "IHDR"u8, head);
        using (var data = new MemoryStream())
        {
            // This stream must be closed before data is read, since closing writes out the last
            // compressed bytes; leaveOpen keeps data usable after that.
            using (var packed = new ZLibStream(data, CompressionLevel.Fastest, leaveOpen: true))
            {
                var row = new byte[width * 4 + 1];
                // Filter type 1, Sub, leads each row; the buffer is reused and this byte stays.
                row[0] = 1;
                for (var y = 0; y < height; y++)
                {
                    var last = 0u;
                    for (var x = 0; x < width; x++)
                    {
                        var pixel = pixels[y * width + x];
                        // The cast wraps at 256: 10 after 250 is stored as 16, and a reader gets
                        // 266 - 256 = 10 back.
                        for (var i = 0; i < 4; i++) row[x * 4 + i + 1] = (byte)((pixel >> i * 8) - (last >> i * 8));
                        last = pixel;
                    }
                    packed.Write(row);
                }
            }
            // The buffer may be longer than what was written, so it is cut to Length.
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
        // The checksum covers kind and body but not the length; it starts with all bits set and is
        // inverted at the end.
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
            // One step for each bit of the index: 128 shifts down to 1 in seven steps, and the
            // eighth gives 0xEDB88320.
            for (var k = 0; k < 8; k++) c = (c & 1) != 0 ? 0xEDB88320 ^ c >> 1 : c >> 1;
            table[i] = c;
        }
        return table;
    }
}
