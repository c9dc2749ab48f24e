using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Game.Data;

/// <summary>Reads property lists in their XML form into the usual tree. Dates stay texts; data become bytes.</summary>
public static class Plist
{
    const int MaxDepth = 64;

    /// <summary>Nothing when the bytes are no property list.</summary>
    public static object? readPlist(byte[] bytes)
    {
        try
        {
            // Such files name their document type by an address, which is never asked.
            using var reader = XmlReader.Create(new MemoryStream(bytes),
                new() { DtdProcessing = DtdProcessing.Ignore });
            var root = XElement.Load(reader);
            return root.Name == "plist" && root.Elements().FirstOrDefault() is { } top ? Read(top, 0) : null;
        }
        catch (Exception e) when (e is XmlException or FormatException or OverflowException)
        {
            return null;
        }
    }

    static object Read(XElement element, int depth) => element.Name.LocalName switch
    {
        _ when depth > MaxDepth => throw new FormatException("nested too deeply"),
        "dict" => ReadDict(element, depth),
        "array" => element.Elements().Select(item => (object?)Read(item, depth + 1)).ToList(),
        "string" or "date" => element.Value,
        "integer" => long.Parse(element.Value, CultureInfo.InvariantCulture),
        "real" => double.Parse(element.Value, CultureInfo.InvariantCulture),
        "true" => true,
        "false" => false,
        "data" => Convert.FromBase64String(element.Value),
        var other => throw new FormatException($"unknown element '{other}'"),
    };

    static Dict ReadDict(XElement element, int depth)
    {
        var dict = new Dict();
        foreach (var pair in element.Elements().Chunk(2))
        {
            if (pair is not [{ Name.LocalName: "key" } key, var value])
                throw new FormatException("a key without its value");
            dict[key.Value] = Read(value, depth + 1);
        }
        return dict;
    }
}
