using Desktop;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;

namespace Dev.Bench;

/// <summary>
/// The longest frame in the first opening of any dialog, in this thread's own work: reading its file, building it, and
/// making its shapes and letters. Each is opened by its name above a machine, with all events running; what only its
/// opener would fill in isn't counted.
/// </summary>
public sealed class DialogBench : IBenchmark
{
    const int Frames = 45;

    public string Name => "dialog";

    public IEnumerable<(string Name, double Value)> Run()
    {
        using var game = new PlayedGame(Seat.Seasoned with { AllEvents = true });
        var painter = new Painter(new NoTarget()) { Patient = true };
        // A library of its own, since asking the game's for their kinds would read them all beforehand.
        var library = new ScreenLibrary(Engine.Files.Content.File("screens"), Vocabulary.Standard);
        var dialogs = library.Names.Where(name => library.Find(name)?.Kind == "Dialog"
            && library.FolderOf(name) != "base").ToList();
        var times = new List<(double Time, string Dialog)>();
        Fonts.Preload();
        foreach (var name in dialogs)
        {
            if (game.Scene is "Loading") game.EnterLobby();
            if (game.Scene is "Lobby") EnterMachine();
            var longest = Frame(() => IDialogOpener.Current.Open(new(name, new QMAction(), AtOnce: true)));
            for (var i = 0; i < Frames; i++) longest = Math.Max(longest, Frame());
            times.Add((longest, name));
            foreach (var dialog in game.Dialogs) dialog.Node.Destroy();
            game.Wait(1);
            game.CloseDialogs();
        }
        // Some miss what their opener gives them.
        game.Errors.Forgive("");
        Console.Error.WriteLine("slowest: "
            + string.Join(", ", times.OrderDescending().Take(5).Select(time => $"{time.Dialog} {time.Time:0}")));
        yield return ("dialog.longest.ms", times.Max().Time);

        // The time that a player takes before the first dialog, in which the game makes some things ready.
        void EnterMachine()
        {
            game.Enter();
            for (var i = 0; i < 300; i++)
            {
                Frame();
                Thread.Sleep(times.Count == 0 ? 15 : 0);
            }
        }

        double Frame(Action? first = null)
        {
            var start = OwnTime.Now();
            first?.Invoke();
            game.Step();
            SceneRenderer.Of(game.Stage).Draw(painter);
            return (OwnTime.Now() - start) / 1e6;
        }
    }
}
