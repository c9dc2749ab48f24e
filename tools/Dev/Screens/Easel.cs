using System.Numerics;
using Engine.Graphics;
using Engine.Layout;
using Engine.Objects;
using Engine.Screens;

namespace Dev.Screens;

/// <summary>Puts one screen on a stage of its own, as a player would see it, and draws it.</summary>
sealed class Easel
{
    /// <summary>What dialogs open above.</summary>
    const string Backdrop = "LobbySample";

    readonly ScreenLibrary _library;
    readonly Vector2 _size;

    // Kept from screen to screen with all shapes, letters and pictures that were drawn before.
    readonly PixelTarget _target;
    readonly Painter _painter;

    /// <param name="width">Of the window; all of the stage that it shows is drawn at its reference size.</param>
    public Easel(ScreenLibrary library, int width, int height)
    {
        _library = library;
        _size = ScreenFit.For(new(width, height)).Stage;
        _target = new((int)MathF.Round(_size.X), (int)MathF.Round(_size.Y));
        _painter = new(_target);
    }

    /// <summary>Each error once, however many nodes it struck.</summary>
    public Dictionary<string, string> Errors { get; } = [];

    /// <returns>The picture, until the next is drawn.</returns>
    public PixelTarget Draw(string name, double seconds) => Film(name, seconds, 0, 1).Single().Picture;

    /// <summary>The screen at several moments of one run; the picture is the same one each time.</summary>
    public IEnumerable<(double At, PixelTarget Picture)> Film(string name, double seconds, double every, int frames)
    {
        using var stage = new Stage(seed: 7);
        stage.Resize(_size);
        stage.OnError = (e, where) => Errors.TryAdd(e.Message, $"{name}: {where}: {e.Message}");
        stage.SetService(_library);
        Put(stage, _library, name);
        stage.Advance(seconds);
        for (var frame = 0; frame < frames; frame++)
        {
            if (frame > 0) stage.Advance(every);
            SceneRenderer.Of(stage).Draw(_painter);
            yield return (stage.Clock.Time, _target);
        }
    }

    public static void Put(Stage stage, ScreenLibrary library, string name)
    {
        // There is no server: a lobby must not lead to the start-up screen, and no request may fail.
        Game.Startup.GameConsole.isStart = true;
        Game.Network.Errands.Of(stage).Held = true;
        var kind = library.Find(name)?.Kind;
        if (kind != "Scene" && name != Backdrop && library.Has(Backdrop)) Add(Backdrop);
        Add(name);

        void Add(string screen)
        {
            if (library.Build(screen) is not { } node) return;
            stage.Root.Add(node);
            foreach (var sample in node.GetAllBelow<ISample>()) stage.Guard(sample.FillSample, $"sample of {screen}");
        }
    }
}
