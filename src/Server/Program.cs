/*
 * Runs the server as a console process: option pairs overwrite the defaults, the server starts,
 * and the main thread then waits until SIGINT or SIGTERM. The exit code is 2 for unusable
 * arguments, 1 for a failed start and 0 after a signal.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Server;

// dotnet run --project src/Server [--port N] [--push-port N] [--data FOLDER] [--content FOLDER]
var asked = new Dictionary<string, string>
{
    ["--port"] = "8090", ["--push-port"] = "65432", ["--data"] = ServerOptions.DefaultDataFolder,
    ["--content"] = Engine.Files.Content.Root,
};
for (var i = 0; i < args.Length; i += 2)
{
    // A name without its value fails too: for "--port" alone, i + 1 is 1, which equals the length.
    if (!asked.ContainsKey(args[i]) || i + 1 == args.Length)
    {
        Console.Error.WriteLine(
            $"Usage: server [{string.Join("] [", asked.Select(option => $"{option.Key} {option.Value}"))}]");
        return 2;
    }
    asked[args[i]] = args[i + 1];
}

using var server = new LocalServer(ServerOptions.Of(asked["--content"], asked["--data"]) with
{
    Port = int.Parse(asked["--port"], CultureInfo.InvariantCulture),
    PushPort = int.Parse(asked["--push-port"], CultureInfo.InvariantCulture),
    Log = line => Console.WriteLine($"{TimeProvider.System.GetLocalNow():HH:mm:ss} {line}"),
});
try
{
    server.Start();
}
catch (Exception e) when (e is IOException or InvalidDataException or System.Net.Sockets.SocketException)
{
    Console.Error.WriteLine("The server can't start: " + e.Message);
    return 1;
}
Console.WriteLine($"Serving {server.Url}, pushes on port {server.PushPort}.");

using var ended = new ManualResetEventSlim();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
ended.Wait();
return 0;

void End(PosixSignalContext signal)
{
    // Without this the signal's default handling would end the process before the main thread
    // could return and dispose the server.
    signal.Cancel = true;
    ended.Set();
}
