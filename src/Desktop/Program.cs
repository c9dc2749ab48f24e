using System.Globalization;
using Desktop;
using Engine.Audio;
using Engine.Objects;
using Engine.Screens;

// --picture FILE saves what the window shows after --seconds N and ends: a look at the real program without a player.
string? Option(string name) => Array.IndexOf(args, name) is var at and >= 0 && at + 1 < args.Length ? args[at + 1] : null;
var picture = Option("--picture");
var seconds = double.Parse(Option("--seconds") ?? "3", CultureInfo.InvariantCulture);

using var screen = picture != null ? VirtualScreen.Ensure() : null;
using var host = new Host("Brixa Casino");
using var stage = new Stage(Host.RealClock());
stage.SetService(new AudioMixer(new Speaker(), stage.Clock));
if (ScreenLibrary.Of(stage).Build("LobbyLook") is { } lobby) stage.Root.Add(lobby);
host.Show(stage);
host.Run(() => picture != null && stage.Clock.Real > seconds);
if (picture != null)
{
    host.Draw();
    Host.SavePng(picture);
}
