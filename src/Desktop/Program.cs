using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Desktop;
using Engine.Audio;
using Engine.Objects;
using Game.Core;
using Game.Platform;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Game.Startup;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
Computer.ShareFreedMemory();

using var folder = new DataFolder(options.Data);
folder.Open();
if (folder.IsTaken)
{
    LastWord.Say(DataFolder.Taken);
    return 1;
}

// What the last start had to compile is compiled ahead now, on another core.
ProfileOptimization.SetProfileRoot(options.Data);
ProfileOptimization.StartProfile("start.profile");
GameAssemblies.Load();

// The first to be made is the last to go: by then everything is saved.
using var end = new EndRequest();
using var server = options.Server == "" ? new Backstage(options) : null;
if (folder.IsOpen) server?.Start();
using var screen = options.Picture != "" || options.Driven ? VirtualScreen.Ensure() : null;
if (VirtualScreen.Missing)
{
    Console.Error.WriteLine(
        "There is no screen to open a window on: the game needs X11 or XWayland. Start it from a desktop, or take a "
        + "picture with --picture FILE.");
    return 1;
}
using var host = new Host("Brixa Casino", fits: !options.Driven && options.Picture == "");
var driver = options.Driven ? Driver.Start(host, server) : null;
// The game that begins anew does so on a stage of its own. Until that draws, the window shows what it last did.
var (begins, entered, left) = (true, false, false);
while (begins)
{
    begins = false;
    // Nothing of the player's has been read before: the game itself begins when all of it can be.
    var opened = folder.IsOpen;
    using var stage = new Stage(Host.RealClock(options.Time));
    stage.SetService(new AudioMixer(new Speaker(), stage.Clock));
    GameStart.Play(stage, new Device
    {
        DataPath = opened ? folder.Game : "",
        Ready = () => opened && server?.Ready() != false,
        Trouble = () => folder.Trouble ?? server?.Trouble(),
        ServerClock = server == null ? null : () => server.Now,
        ServerZone = () => server?.Zone ?? default,
        BootSeconds = Computer.SecondsOn,
        Region = Computer.Region,
        Opener = static page =>
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose(),
        Screenshot = file =>
        {
            host.Draw();
            Host.SavePng(file);
        },
        Leave = () => left = true,
        BeginAnew = () => (begins, entered) = (true, entered || QMCross.IsEnterLobby),
        GoesOn = entered,
    });
    if (options.Server != "") QuillmoreSettings.Url = options.Server;
    // Sparks and reels use chance for as many frames as the computer manages, so each draw begins anew.
    if (options.Seed is { } draws) SlotServices.Current.Drawing = () => SlotServices.Current.Random = new Random(draws++);
    if (options.Link != "" && !entered) QMCross.ExeDeeplink(options.Link);
    host.Show(stage);
    host.Rests = resting => GameStart.Rest(stage, resting);
    host.Returns = () => GameStart.Return(stage);
    host.Plays = static () => SlotController.Current?.machineGameState is { autoRun: true } or { Owes: true };
    host.Spins = static () => SlotController.Current?.machineGameState is { autoRun: true }
        or { IsInFreeSpin: true, leftFreespinTime: > 0 };
    host.Run(() => begins || (begins = folder.IsOpen != opened) || Ends(stage));
    if (!opened && begins) server?.Start();
    if (options.Picture != "")
    {
        host.Draw();
        Host.SavePng(options.Picture);
    }
    GameStart.End(stage);
}
return folder.IsOpen ? 0 : 1;

bool Ends(Stage played)
{
    driver?.Run();
    return left || end.Made || driver?.Ended == true || options.Picture != "" && played.Clock.Real > options.Seconds;
}
