/*
 * Takes a posted form through opening, answering and sealing, and turns failures into status codes
 * with an empty text. Answer asks for the path's fault first, then checks method and route, and
 * lets Handle do the work before most faults touch the reply. So a fault decides whether the
 * client loses the request before it has any effect, or only the answer to it.
 */
using System.Text;
using System.Text.Json;
using Server.Players;

namespace Server.Http;

/// <summary>
/// Unwraps a posted envelope, has it answered and wraps the reply; also plays the faults that tests ask for.
/// </summary>
internal sealed class RequestEndpoint(World world, Func<string, Fault> faults, Func<Dict?> notice)
{
    private static readonly TimeSpan Late = TimeSpan.FromMilliseconds(300);

    private readonly Answering answering = new(world);

    public async Task Answer(HttpContext context)
    {
        var path = context.Request.Path.Value!.Trim('/');
        // Asked for before the route check, so a request can be lost on any path.
        var fault = faults(path);
        if (fault == Fault.LoseRequest)
        {
            context.Abort();
            return;
        }

        if (!HttpMethods.IsPost(context.Request.Method) || !Routes.Knows(path))
        {
            await Write(context, StatusCodes.Status404NotFound, "");
            return;
        }

        // A notice takes the place of the sign-up: the body isn't read, nothing is handled, and
        // the faults further down don't apply.
        if (path == Signup.Path && notice() is { } told)
        {
            await Write(context, StatusCodes.Status200OK, Json.Write(new Dict { ["notice"] = told }));
            return;
        }

        var (status, text) = Handle(path, await Read(context));
        // Handles the same text twice, as if the client had sent it again; the second reply is the
        // one that counts.
        if (fault == Fault.Repeat) (status, text) = Handle(path, await Read(context));
        if (fault == Fault.LoseReply) context.Abort();
        else if (fault == Fault.Cut) await Cut(context, text);
        else
        {
            // Clients that send their token in the address read the reply as JSON.
            if (context.Request.Query.ContainsKey("token")) text = JsonSerializer.Serialize(text);
            if (fault == Fault.Delay) await Task.Delay(Late, context.RequestAborted);
            await Write(context, status, fault == Fault.Garble ? Garble(text) : text);
        }
    }

    /// <summary>
    /// Of ten characters the first five stay, "?" replaces the next three and the last two follow,
    /// so the text gets two shorter.
    /// </summary>
    public static string Garble(string text) =>
        text.Length < 8 ? "?" : string.Concat(text.AsSpan(0, text.Length / 2), "?", text.AsSpan(text.Length / 2 + 3));

    /// <summary>
    /// Opening has a try of its own, so a FormatException thrown while answering counts as the
    /// server's failure and not as a bad request.
    /// </summary>
    private (int Status, string Text) Handle(string path, string posted)
    {
        Envelope.Request request;
        try
        {
            request = world.Envelope.OpenRequest(Envelope.FromForm(posted));
        }
        catch (FormatException e)
        {
            world.Log($"{path}: {e.Message}");
            return (StatusCodes.Status400BadRequest, "");
        }

        try
        {
            var reply = answering.Answer(path, request);
            return (StatusCodes.Status200OK, world.Envelope.SealReply(request.Command, request.Uid, world.Now, reply));
        }
        catch (Exception e)
        {
            // Nothing was saved, so the client may send it again.
            world.Report($"{path} failed", e);
            return (Database.IsRefused(e) ? StatusCodes.Status507InsufficientStorage
                : StatusCodes.Status500InternalServerError, "");
        }
    }

    private static async Task<string> Read(HttpContext context)
    {
        // The body stream can be read only once, so its text is kept with the context for a
        // repeated request.
        if (context.Items.TryGetValue(typeof(RequestEndpoint), out var read)) return (string)read!;
        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        var posted = await reader.ReadToEndAsync(context.RequestAborted);
        context.Items[typeof(RequestEndpoint)] = posted;
        return posted;
    }

    private static async Task Write(HttpContext context, int status, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        context.Response.StatusCode = status;
        context.Response.ContentType = "text/plain; charset=utf-8";
        context.Response.ContentLength = bytes.Length;
        await context.Response.Body.WriteAsync(bytes, context.RequestAborted);
    }

    private static async Task Cut(HttpContext context, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        // Announces the full length but sends half, so the client can tell that the reply broke
        // off. The flush comes before the abort, which could otherwise discard that half.
        context.Response.ContentLength = bytes.Length;
        await context.Response.Body.WriteAsync(bytes.AsMemory(0, bytes.Length / 2), context.RequestAborted);
        await context.Response.Body.FlushAsync(context.RequestAborted);
        context.Abort();
    }
}
