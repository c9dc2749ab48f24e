using System.Diagnostics;
using System.Globalization;
using Desktop;
using Engine.Audio;
using Engine.Files;
using Engine.Objects;
using Game.Core;
using Game.Platform;
using Game.Startup;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}

GameAssemblies.Load();
Directory.CreateDirectory(options.Data);
using var only = Computer.Claim(Path.Combine(options.Data, "running"));
if (only == null)
{
    Console.Error.WriteLine("The game runs already. Two at once would play with the same coins.");
    return 1;
}

using var server = options.Server == "" ? new Backstage(Content.Root, Path.Combine(options.Data, "server"), Console.Error.WriteLine) : null;
using var screen = options.Picture != "" || options.Driven ? VirtualScreen.Ensure() : null;
if (VirtualScreen.Missing)
{
    Console.Error.WriteLine("There is no screen to open a window on. Start the game from a desktop, or take a picture with --picture FILE.");
    return 1;
}
using var host = new Host("Brixa Casino");
using var stage = new Stage(Host.RealClock());
stage.SetService(new AudioMixer(new Speaker(), stage.Clock));
var left = false;
GameStart.Play(stage, new Device
{
    DataPath = Path.Combine(options.Data, "game"),
    Ready = server == null ? () => true : server.Ready,
    BootSeconds = Environment.TickCount64 / 1000.0,
    Region = Computer.Region,
    Opener = static page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose(),
    Leave = () => left = true,
});
if (options.Server != "") QuillmoreSettings.Url = options.Server;
if (options.Link != "") QMCross.ExeDeeplink(options.Link);
host.Show(stage);
host.Rests = resting => GameStart.Rest(stage, resting);
var driver = options.Driven ? Driver.Start(stage, host) : null;
host.Run(() =>
{
    driver?.Run();
    return left || driver?.Ended == true || options.Picture != "" && stage.Clock.Real > options.Seconds;
});
if (options.Picture != "")
{
    host.Draw();
    Host.SavePng(options.Picture);
}
GameStart.End(stage);
return 0;
