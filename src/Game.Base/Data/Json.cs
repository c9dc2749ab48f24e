/*
 * Turns JSON text into a tree of Dict, List<object?>, string, bool, long, double and null, and
 * writes such trees back. Parse moves a forward-only UTF-8 reader that ReadValue takes down the
 * tree by recursion, and WriteValue walks a tree the same way for Write. ToObject goes through the
 * serializer instead, but the converters in Mapping lead back to ReadValue and WriteValue, so
 * loose members inside records follow the tree's rules. The static fields hold only limits and
 * options, so calls need no order.
 */
using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game.Data;

/// <summary>Reads and writes loose trees, and maps them onto typed records.</summary>
public static class Json
{
    /// <summary>
    /// Shared by reader, serializer and writer, and it bounds the recursion of ReadValue too: a
    /// deeper text fails in the reader first.
    /// </summary>
    private const int Depth = 256;

    /// <summary>Longer texts are rare, and pooled buffers of their size would stay for good.</summary>
    private const int Long = 16384;

    private static readonly JsonReaderOptions Lenient = new()
    {
        AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip, MaxDepth = Depth,
    };

    /// <summary>Members are matched by name, public fields included; a whole double fits an integer member.</summary>
    private static readonly JsonSerializerOptions Mapping = new()
    {
        IncludeFields = true, AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip,
        MaxDepth = Depth,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new LooseConverter<Dict>(), new LooseConverter<List<object?>>(), new LooseConverter<object>(),
            new IntConverter(), new LongConverter() },
    };

    /// <summary>
    /// The value that the text holds. Numbers written without point and exponent become long (double when too large).
    /// </summary>
    /// <exception cref="FormatException">The text isn't JSON.</exception>
    public static object? Parse(string text)
    {
        if (text.Length > Long) return Parse(Encoding.UTF8.GetBytes(text));
        // The bound is for the worst case, three bytes a character, and the pool may hand out more
        // still, so only the bytes really written are parsed.
        var buffer = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetMaxByteCount(text.Length));
        try
        {
            return Parse(buffer.AsSpan(0, Encoding.UTF8.GetBytes(text, buffer)));
        }
        finally
        {
            // The buffer can go back because the finished tree holds strings and boxed values of
            // its own, nothing that points into it.
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }

    /// <inheritdoc cref="Parse(string)"/>
    public static object? Parse(ReadOnlySpan<byte> utf8)
    {
        // The reader rejects a byte order mark, which takes three bytes in UTF-8.
        if (utf8.StartsWith("\uFEFF"u8)) utf8 = utf8[3..];
        var reader = new Utf8JsonReader(utf8, Lenient);
        try
        {
            if (!reader.Read()) throw new FormatException("The JSON text is empty.");
            var value = ReadValue(ref reader);
            // Reading on checks the rest: trailing blanks and comments pass, while a second value
            // as in "1 2" fails.
            if (reader.Read()) throw new FormatException("The JSON text goes on after its value.");
            return value;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            throw new FormatException("Bad JSON: " + e.Message, e);
        }
    }

    /// <summary>
    /// The dictionary that the text holds; null when the text is missing, broken or holds something else.
    /// </summary>
    public static Dict? ParseDict(string? text) => ParseOrNull(text) as Dict;

    /// <summary>The list that the text holds; null when the text is missing, broken or holds something else.</summary>
    public static List<object?>? ParseList(string? text) => ParseOrNull(text) as List<object?>;

    /// <summary>
    /// Malformed text raises JsonException here, not the FormatException of Parse.
    /// </summary>
    public static T? ToObject<T>(string text) => JsonSerializer.Deserialize<T>(text, Mapping);

    /// <summary>
    /// Compact text by default. Typed lists, dictionaries and records that code has put into a tree are written too.
    /// </summary>
    public static string Write(object? value, bool indented = false)
    {
        var buffer = new ArrayBufferWriter<byte>(256);
        using (var writer = new Utf8JsonWriter(buffer, new JsonWriterOptions
        {
            Indented = indented, NewLine = "\n", Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            MaxDepth = Depth,
        }))
            WriteValue(writer, value);
        // Leaving the using block has flushed the writer; earlier, the last bytes could still be
        // missing from the buffer.
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    private static object? ParseOrNull(string? text)
    {
        if (string.IsNullOrWhiteSpace(text)) return null;
        try
        {
            return Parse(text);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>
    /// Expects the reader on the first token of a value and leaves it on the last, which is also
    /// what the serializer demands of converters. The reader is a struct, so without ref the caller
    /// wouldn't see it move.
    /// </summary>
    private static object? ReadValue(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var dict = new Dict();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var key = reader.GetString()!;
                    reader.Read();
                    // Of a repeated key the last value stays: {"a":1,"a":2} gives 2.
                    dict[key] = ReadValue(ref reader);
                }
                return dict;
            case JsonTokenType.StartArray:
                var list = new List<object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) list.Add(ReadValue(ref reader));
                return list;
            case JsonTokenType.String: return reader.GetString();
            // 12 gives a long, 12.0 and 1e3 a double, and 9223372036854775808 a double because it
            // doesn't fit. Without the cast to object both branches would become double.
            case JsonTokenType.Number: return !IsReal(reader) && reader.TryGetInt64(out var whole)
                ? (object)whole : reader.GetDouble();
            case JsonTokenType.True: return true;
            case JsonTokenType.False: return false;
            default: return null;
        }
    }

    private static bool IsReal(in Utf8JsonReader reader) =>
        reader.ValueSpan.IndexOfAny((byte)'.', (byte)'e', (byte)'E') >= 0;

    private static void WriteValue(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string { Length: > Long } text:
                // 20000 characters go out as 16384 and 3616, together one JSON string. The last
                // piece is never empty, even when the length is a multiple of Long.
                for (var at = 0; at < text.Length; at += Long)
                    writer.WriteStringValueSegment(text.AsSpan(at, Math.Min(Long, text.Length - at)),
                        isFinalSegment: at + Long >= text.Length);
                break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case int number: writer.WriteNumberValue(number); break;
            case long number: writer.WriteNumberValue(number); break;
            // Formatted as a float before it is widened: 0.1f gives "0.1", where the double would
            // give 0.10000000149011612.
            case float number: WriteReal(writer, number, number.ToString("R", CultureInfo.InvariantCulture)); break;
            case double number: WriteReal(writer, number, number.ToString("R", CultureInfo.InvariantCulture)); break;
            case Dict dict:
                writer.WriteStartObject();
                foreach (var (key, item) in dict)
                {
                    writer.WritePropertyName(key);
                    WriteValue(writer, item);
                }
                writer.WriteEndObject();
                break;
            // Must stay above the IEnumerable case, since dictionaries are enumerable too and
            // would come out as arrays.
            case IDictionary dictionary:
                writer.WriteStartObject();
                foreach (DictionaryEntry entry in dictionary)
                {
                    writer.WritePropertyName(Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!);
                    WriteValue(writer, entry.Value);
                }
                writer.WriteEndObject();
                break;
            // A byte array lands here as well and becomes a list of numbers, not Base64.
            case IEnumerable items:
                writer.WriteStartArray();
                foreach (var item in items) WriteValue(writer, item);
                writer.WriteEndArray();
                break;
            // The runtime type makes the serializer map the record's own members; those of loose
            // types come back to WriteValue through LooseConverter.
            default: JsonSerializer.Serialize(writer, value, value.GetType(), Mapping); break;
        }
    }

    /// <summary>
    /// A real number keeps its point, so that it comes back as one; what JSON can't hold becomes null.
    /// </summary>
    private static void WriteReal(Utf8JsonWriter writer, double number, string text)
    {
        // 3d formats as "3" and becomes "3.0", which IsReal recognises on reading. "1E+20" has its
        // exponent already, and a point after it would break the number.
        if (!double.IsFinite(number)) writer.WriteNullValue();
        else writer.WriteRawValue(text.AsSpan().IndexOfAny('.', 'E') < 0 ? text + ".0" : text,
            skipInputValidation: true);
    }

    private sealed class LooseConverter<T> : JsonConverter<T> where T : class
    {
        /// <summary>
        /// A value of another kind gives null instead of an error; it has been read to its end, so
        /// the next member follows normally.
        /// </summary>
        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            ReadValue(ref reader) as T;

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            // A bare object has nothing to write. Passed on, it would reach the serializer under
            // type object and return here without end.
            if (value.GetType() == typeof(object)) writer.WriteNullValue();
            else WriteValue(writer, value);
        }
    }

    private sealed class IntConverter : JsonConverter<int>
    {
        /// <summary>
        /// 3.7 gives 3, "12" gives 12, 4294967297 gives 1 (its low 32 bits), and null, true or a
        /// list give 0.
        /// </summary>
        public override int Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Utilities.CastValueInt(ReadValue(ref reader));

        public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(value);
    }

    private sealed class LongConverter : JsonConverter<long>
    {
        /// <summary>
        /// As for int, but the full 64 bits are kept: 1e3 gives 1000.
        /// </summary>
        public override long Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Utilities.CastValueLong(ReadValue(ref reader));

        public override void Write(Utf8JsonWriter writer, long value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(value);
    }
}
