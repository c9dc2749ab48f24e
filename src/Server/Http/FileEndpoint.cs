/*
 * Streams a file that the resources open in answer to GET, and sends its headers alone for HEAD.
 * Serves has to accept the path first, because Answer cuts the prefix off without checking it. The
 * first byte asked for then decides between status 200, 206 and 416, all of it settled before the
 * body is copied.
 */
using System.Globalization;

namespace Server.Http;

/// <summary>
/// Files for download under "files/Res/": whole, their length alone, or from a byte on, so that a broken download can
/// go on.
/// </summary>
internal sealed class FileEndpoint(Resources resources)
{
    public const string Prefix = "/files/Res/";

    public static bool Serves(HttpRequest request) => request.Path.Value!.StartsWith(Prefix, StringComparison.Ordinal);

    public async Task Answer(HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        var head = HttpMethods.IsHead(request.Method);
        if (!head && !HttpMethods.IsGet(request.Method))
        {
            response.StatusCode = StatusCodes.Status405MethodNotAllowed;
            return;
        }

        await using var file = resources.Open(request.Path.Value![Prefix.Length..]);
        if (file == null)
        {
            response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }

        response.ContentType = "application/octet-stream";
        response.Headers.AcceptRanges = "bytes";
        // FirstByte parses what stands between "bytes=" and the closing "-", so "bytes=40-" gives
        // 40. Signs and blanks don't parse, so it is never negative; "bytes=5-9" or no header
        // gives 0.
        var first = head ? 0 : FirstByte(request.Headers.Range.ToString());
        // 0 passes even when the file is empty, which then goes out with status 200.
        if (first > 0 && first >= file.Length)
        {
            response.StatusCode = StatusCodes.Status416RangeNotSatisfiable;
            response.Headers.ContentRange = $"bytes */{file.Length}";
            return;
        }

        // From byte 40 of 100, 60 are left, and the range reads "bytes 40-99/100".
        response.ContentLength = file.Length - first;
        if (first > 0)
        {
            response.StatusCode = StatusCodes.Status206PartialContent;
            response.Headers.ContentRange = $"bytes {first}-{file.Length - 1}/{file.Length}";
        }
        if (head) return;
        file.Position = first;
        await file.CopyToAsync(response.Body, context.RequestAborted);
    }

    /// <summary>Clients ask for the rest of a file ("bytes=40-"); every other range gives the whole file.</summary>
    private static long FirstByte(string range) =>
        range.StartsWith("bytes=", StringComparison.Ordinal) && range.EndsWith('-') &&
        long.TryParse(range.AsSpan(6, range.Length - 7), NumberStyles.None, CultureInfo.InvariantCulture, out var first)
            ? first : 0;
}
