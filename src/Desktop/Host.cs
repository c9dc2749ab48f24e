using System.Diagnostics;
using System.Numerics;
using Engine.Controls;
using Engine.Files;
using Engine.Graphics;
using Engine.Input;
using Engine.Layout;
using Engine.Objects;
using Engine.Screens;
using Engine.Timing;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// The window: shows a stage, steps it 60 times a second whatever the screen does, and hands it the player's input.
/// </summary>
public sealed class Host : IDisposable
{
    /// <summary>Without a touch, in a window with the focus and in another.</summary>
    const double IdleSeconds = 180, AwaySeconds = 1;

    /// <summary>
    /// So long after his last touch a player seems to watch reels that turn by themselves, and so long to have left
    /// them. The shortest settings darken a screen after half a minute.
    /// </summary>
    const double LeansBack = 25, HasLeft = 3600;

    /// <summary>Of so many frames an idle window shows one.</summary>
    const int IdleFrames = 6;

    readonly RaylibTarget _target;
    readonly Painter _painter;
    Stage? _stage;
    Node? _scene;
    Hands? _hands;
    double _touched, _played;
    int _skipped;
    long _step, _longest;
    bool _seen = true;

    /// <summary>The window keeps what it shows until the new stage's first picture lacks nothing.</summary>
    bool _comes;

    /// <summary>When the last frame was on the screen, and how long that had taken.</summary>
    double _shown, _took;

    /// <param name="fits">As large as the screen asks for; other windows always have 1280 × 720 pixels.</param>
    public Host(string title, bool fits = false, bool hidden = false)
    {
        Fonts.Preload();
        NoWindow.Unless(() =>
        {
            // Without "always run" a minimised window would stop the program before the game can save anything.
            Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint
                | (hidden ? ConfigFlags.HiddenWindow : 0));
            Raylib.InitWindow((int)ScreenFit.Reference.X, (int)ScreenFit.Reference.Y, title);
        });
        if (fits) FitScreen();
        // On Windows the window library finds no file in a folder such as "Jürgen".
        var icon = Raylib.LoadImageFromMemory(".png", File.ReadAllBytes(Content.File("pictures/1f3b0.png")));
        Raylib.SetWindowIcon(icon);
        Raylib.UnloadImage(icon);
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null);
        _target = new()
        {
            Opens = () =>
            {
                if (!_seen) return false;
                Raylib.BeginDrawing();
                Raylib.ClearBackground(Color.Black);
                return true;
            },
        };
        _painter = new(_target) { Patient = true };
    }

    static void FitScreen()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        // macOS scales windows itself; elsewhere their size counts in device pixels.
        var size = ScreenFit.WindowOn(screen, OperatingSystem.IsMacOS() ? 1 : Raylib.GetWindowScaleDPI().X);
        var corner = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        // A software renderer takes over the new size only between two pictures.
        Raylib.SwapScreenBuffer();
    }

    /// <summary>
    /// From full screen, a window manager takes a window back to its old place, whose screen may be unplugged by now.
    /// </summary>
    static bool IsOutOfSight()
    {
        if (Raylib.GetMonitorCount() == 0) return false;
        var nearest = Raylib.GetCurrentMonitor();
        return !Raylib.CheckCollisionRecs(
            new(Raylib.GetMonitorPosition(nearest), Raylib.GetMonitorWidth(nearest), Raylib.GetMonitorHeight(nearest)),
            new(Raylib.GetWindowPosition(), Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
    }

    public static Clock RealClock(TimeProvider? time = null)
    {
        var started = Stopwatch.StartNew();
        return new(() => started.Elapsed.TotalSeconds, () => (time ?? TimeProvider.System).GetUtcNow().UtcDateTime);
    }

    /// <summary>Quads and drawing calls of the last frame.</summary>
    public Painter Painter => _painter;

    /// <summary>For those who draw beside the stage.</summary>
    public IDrawTarget Target => _target;

    public void Show(Stage stage)
    {
        (_stage, _scene, _comes) = (stage, null, true);
        var input = InputService.Of(stage);
        input.Clipboard = new SystemClipboard();
        _hands = new(input, ToStage);
        // What lay under the pointer went with the stage before.
        Raylib.SetMouseCursor(MouseCursor.Default);
        stage.Resize(Fit().Stage);
    }

    /// <summary>Told when the window is minimised, and when it is back. Meanwhile the game stands still.</summary>
    public Action<bool>? Rests { get; set; }

    /// <summary>Told when the player comes back from another window.</summary>
    public Action? Returns { get; set; }

    /// <summary>Whether something goes on that a player may watch for minutes without a touch.</summary>
    public Func<bool> Plays { get; set; } = static () => false;

    /// <summary>Whether reels turn by themselves. A bonus that waits for the player's tap is none of that.</summary>
    public Func<bool> Spins { get; set; } = static () => false;

    /// <summary>Runs until the window is closed or the game asks for the end.</summary>
    public void Run(Func<bool>? ended = null)
    {
        var clock = Stopwatch.StartNew();
        double last = 0, owed = Clock.Step;
        // What these tell is of the clock before.
        (_touched, _played, _shown) = (0, 0, 0);
        var (resting, focused, date) = (false, true, _stage?.Clock.DeviceNow);
        while (!Raylib.WindowShouldClose() && ended?.Invoke() != true)
        {
            // In a computer's sleep some drivers lose what was drawn. The date goes on then, this clock mostly doesn't.
            var began = _stage?.Clock.DeviceNow - clock.Elapsed;
            if (began - date > TimeSpan.FromSeconds(3))
            {
                _painter.Atlas.Clear();
                _comes = true;
            }
            date = began;
            if (Raylib.IsWindowMinimized() != resting) Rests?.Invoke(resting = !resting);
            if (resting)
            {
                LitScreen.Keep(false);
                focused = false;
                Sleep(50);
                Raylib.PollInputEvents();
                _hands?.Rest();
                continue;
            }
            var now = clock.Elapsed.TotalSeconds;
            if (Raylib.IsWindowFocused() != focused && (focused = !focused))
            {
                _touched = now;
                Returns?.Invoke();
            }
            // After a long halt the game goes on from where it stood instead of racing to catch up. A computer that
            // draws eight frames a second still plays at the full pace.
            owed = Math.Min(owed + now - last, 8 * Clock.Step);
            last = now;
            // Screens of 60 Hz are never quite that: a step that is nearly due is taken now.
            var stepped = false;
            for (; owed >= Clock.Step * 0.98; owed -= Clock.Step)
            {
                Step(input: !stepped);
                stepped = true;
            }
            if (stepped && IsDue(now))
            {
                Draw(seen: !_comes && !GivesWay(now));
                if (_seen) (_shown, _took) = (clock.Elapsed.TotalSeconds, clock.Elapsed.TotalSeconds - now);
            }
            else if (!stepped) Sleep(Math.Max(1, (int)((Clock.Step * 0.98 - owed) * 1000)));
        }
    }

    /// <summary>
    /// The one place where the program waits between frames. The window library's own way keeps a core busy on Windows.
    /// </summary>
    static void Sleep(int milliseconds)
    {
#pragma warning disable RS0030
        Thread.Sleep(milliseconds);
#pragma warning restore RS0030
    }

    /// <summary>
    /// A window that nobody seems to look at needn't be drawn as often: that is what a laptop's fan hears.
    /// </summary>
    bool IsDue(double now)
    {
        var focused = Raylib.IsWindowFocused();
        if (_hands?.Touched == true || Raylib.IsWindowResized()) _touched = now;
        if (Plays()) _played = now;
        LitScreen.Keep(Spins() && now - _touched is > LeansBack and < HasLeft);
        var watched = now - Math.Max(_touched, _played) <= (focused ? IdleSeconds : AwaySeconds);
        _skipped = watched ? IdleFrames : _skipped + 1;
        if (_skipped < IdleFrames) return false;
        _skipped = 0;
        return true;
    }

    /// <summary>
    /// While other threads paint a new scene behind the picture that covers it, a computer whose processor also fills
    /// the pixels rests from that for as long as the last frame took: it would hold the painters up.
    /// </summary>
    bool GivesWay(double now) => _took > 1.5 * Clock.Step && now < _shown + _took && _stage != null
        && SceneRenderer.Of(_stage) is { Cover: not null, Painting: true };

    /// <summary>
    /// Milliseconds of this thread's own work in the longest frame, a step and its picture, since the last asking.
    /// </summary>
    public double TakeLongest()
    {
        (var longest, _longest) = (_longest, 0);
        return longest / 1e6;
    }

    /// <summary>One step of the game. Input is read once for each drawn frame.</summary>
    void Step(bool input)
    {
        var began = OwnTime.Now();
        if (input)
        {
            // Not at the end of the frame before: a window that grows while the program waits for its next step would
            // get a picture of its old size, and black beside it.
            Raylib.PollInputEvents();
            if (OperatingSystem.IsLinux() && Raylib.IsWindowResized() && IsOutOfSight()) FitScreen();
            _hands?.Report();
            ShowOffer();
        }
        _stage?.Step();
        // A busy computer takes several steps for a picture: they aren't one long frame.
        _step = Math.Max(_step, OwnTime.Now() - began);
    }

    /// <summary>What the pointer would press lights up, and the pointer becomes a hand.</summary>
    void ShowOffer()
    {
        if (_stage == null) return;
        var (offered, scene) = (InputService.Of(_stage).Offered, SceneRenderer.Of(_stage));
        if (offered == null != (scene.Lit == null))
            Raylib.SetMouseCursor(offered == null ? MouseCursor.Default : MouseCursor.PointingHand);
        // A bare area takes taps for the picture beside it.
        scene.Lit = offered is { Children.Count: 0 } && offered.Get<TouchArea>() != null ? offered.Parent : offered;
    }

    public void Draw() => Draw(seen: true);

    /// <param name="seen">Otherwise it only asks for its pictures and puts those that are ready on their pages.</param>
    void Draw(bool seen)
    {
        if (_stage == null) return;
        _seen = seen;
        var began = OwnTime.Now();
        var fit = Fit();
        if (_stage.Size != fit.Stage) _stage.Resize(fit.Stage);
        (_target.Corner, _target.View, _painter.Density) = (fit.Corner, fit.View, fit.Scale);
        var (scenes, renderer) = (Scenes.Of(_stage), SceneRenderer.Of(_stage));
        // A new scene is the time to let old pictures go: it builds up everything anyway.
        if (scenes.Current != _scene) renderer.StartOver(_painter, scenes.Kept);
        _scene = scenes.Current;
        var missed = _painter.Missed;
        renderer.Draw(_painter);
        _comes &= _scene == null || _painter.Missed != missed;
        if (seen) Raylib.SwapScreenBuffer();
        (_step, _longest) = (0, Math.Max(_longest, _step + OwnTime.Now() - began));
    }

    static ScreenFit Fit() => ScreenFit.For(new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()));

    static Vector2 ToStage(Vector2 mouse) => Fit().ToStage(
        mouse * new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) / new Vector2(Raylib.GetScreenWidth(),
            Raylib.GetScreenHeight()));

    /// <summary>Saves what the window shows.</summary>
    public static unsafe void SavePng(string path)
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        var pixels = Rlgl.ReadScreenPixels(width, height);
        File.WriteAllBytes(path, Png.Write(width, height, new ReadOnlySpan<uint>(pixels, width * height)));
        Raylib.MemFree(pixels);
    }

    public void Dispose()
    {
        _target.Dispose();
        Raylib.CloseWindow();
    }
}
