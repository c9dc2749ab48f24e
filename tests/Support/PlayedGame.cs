using Engine.Layout;
using Server;

namespace Support;

/// <summary>
/// The whole game with its server, without a window, played as a player would. Both read one clock, which moves with
/// the frames alone; requests are answered in their order between two frames, and pushes come with the frames: a seat
/// gives the same run on any computer. It begins in the lobby, with the first dialogs closed, and fails at its end on
/// every error that wasn't expected.
/// </summary>
public sealed partial class PlayedGame : IDisposable
{
    /// <summary>Game seconds after which waiting for something is an error.</summary>
    const double Patience = 60;

    readonly Seat _seat;
    readonly string _folder;
    readonly SharedClock _clock = new();
    bool _failed;
    int _runs;

    /// <summary>The game begins anew after this frame, perhaps with a player who was in the lobby.</summary>
    bool? _next;

    static PlayedGame()
    {
        GameAssemblies.Load();
        // Each game holds a thread while its server answers on another; the pool would add them one a second.
        ThreadPool.SetMinThreads(64, 64);
    }

    public PlayedGame(Seat? seat = null) : this(seat ?? Seat.Newcomer, plays: true) { }

    PlayedGame(Seat seat, bool plays)
    {
        _seat = seat;
        _folder = _seat.Folder != "" ? _seat.Folder : Directory.CreateTempSubdirectory("played-").FullName;
        if (_seat.Past != "") Copy(_seat.Past, _folder);
        _clock.Source = new Clock(_seat.Start);
        var options = ServerOptions.Of(Engine.Files.Content.Root, Path.Combine(_folder, "server"));
        Server = new(_seat.Options(options with { Clock = _clock, Seed = _seat.Seed, Greets = _seat.Greeted,
            Beats = false, Log = line => Errors.Add("server: " + line) }));
        try
        {
            Server.Start();
            SitDown(signsUp: !plays || seat.Prepare != null);
            if (!plays) return;
            _seat.Onlooker?.Begins(this);
            Begin(default);
            EnterLobby();
            if (!_seat.Greeted) CloseDialogs();
        }
        catch
        {
            _failed = true;
            Dispose();
            throw;
        }
    }

    /// <summary>Leaves the seat's player in the seat's folder, before his first sight of the lobby.</summary>
    public static void Leave(Seat seat) => new PlayedGame(seat, plays: false).Dispose();

    /// <summary>Plays a game to its end. When that fails, the errors that may have led to it are told too.</summary>
    public static void Run(Seat seat, Action<PlayedGame> play)
    {
        using var game = new PlayedGame(seat);
        try
        {
            play(game);
            game.Settle();
        }
        catch (Exception e) when (!game._failed)
        {
            game._failed = true;
            if (game.Errors.ToString() == "") throw;
            throw new AggregateException(e, new PlayException("Errors before that:" + game.Errors));
        }
    }

    public LocalServer Server { get; }

    /// <summary>Another one after each restart.</summary>
    public Stage Stage { get; private set; } = null!;

    public ErrorLog Errors { get; } = new();

    /// <inheritdoc cref="Seat.Ear"/>
    public Ear? Ear => _seat.Ear;

    /// <inheritdoc cref="Errands.Lag"/>
    public Func<(int There, int Back)>? Lag { get; set; }

    public string Uid { get; private set; } = "";

    /// <summary>How many pages and pictures the game has handed to the system.</summary>
    public int Opened { get; private set; }

    /// <summary>"Loading", "Lobby", or a machine's scene.</summary>
    public string Scene => Scenes.Of(Stage).Name;

    /// <summary>The time of game and server, in Unix milliseconds.</summary>
    public long Now => new DateTimeOffset(Server.Now!.Value).ToUnixTimeMilliseconds();

    /// <summary>The balance as the game knows it.</summary>
    public long Coins => UserProfile.Instance.coin;

    /// <summary>One frame, after the answers to what the last one has asked. True when there were any.</summary>
    public bool Step()
    {
        var answered = Errands.Of(Stage).Step();
        if ((Stage.Clock.Frame + 1) % (60 * LocalServer.BeatSeconds) == 0) Server.Beat();
        Stage.Enter();
        WatchDialogs();
        Stage.Step();
        _seat.Ear?.Listen();
        WatchDialogs();
        _seat.Onlooker?.Sees(this);
        if (_next is { } goesOn)
        {
            End(killed: false);
            Begin(default, goesOn: goesOn);
        }
        return answered;
    }

    /// <summary>Lets game seconds pass, frame by frame.</summary>
    public void Wait(double seconds)
    {
        for (var frames = Math.Round(seconds * 60); frames > 0; frames--) Step();
    }

    /// <summary>Steps until it holds, for at most so many game seconds.</summary>
    public void Until(Func<bool> condition, double most = Patience,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!Within(most, condition)) throw Failure($"After {most} s still not: {what}");
    }

    /// <summary>Steps until it holds; false when the time is over first.</summary>
    public bool Within(double seconds, Func<bool> condition)
    {
        Stage.Enter();
        for (var end = Stage.Clock.Time + seconds; !condition(); Step())
            if (Stage.Clock.Time >= end) return false;
        return true;
    }

    /// <summary>Until no request is open any more, nor one that an answer has led to.</summary>
    public void Settle()
    {
        var quiet = 0;
        for (var frames = 0; quiet < 6; frames++)
        {
            if (frames > Patience * 60) throw Failure("The requests never end");
            quiet = Step() || _seat.Onlooker is { Holds: true } ? 0 : quiet + 1;
        }
    }

    /// <summary>Days pass for game and server while the game stays open; then a second and a half of play.</summary>
    public void Skip(double days) => Skip(TimeSpan.FromDays(days));

    /// <inheritdoc cref="Skip(double)"/>
    public void Skip(TimeSpan time)
    {
        Settle();
        Stage.Clock.Skip(time);
        Wait(1.5);
        Settle();
    }

    /// <summary>
    /// Closes the game and enters the lobby anew, so many days later. The dialogs that greet the player stay open.
    /// </summary>
    /// <param name="killed">The game ends without saving anything.</param>
    public void Restart(double days = 0, bool killed = false)
    {
        Reopen(days, killed);
        EnterLobby();
    }

    /// <summary>The same, but the player stays on the start-up screen.</summary>
    public void Reopen(double days = 0, bool killed = false)
    {
        if (!killed) Settle();
        End(killed);
        Begin(TimeSpan.FromDays(days));
    }

    /// <summary>The game begins anew by itself, as after the notice of a failed request, and is back in the lobby.</summary>
    public void BeginAnew()
    {
        Game.Core.INotices.Current.LoadLoadingScene();
        Step();
        Until(() => Scene == "Lobby");
    }

    /// <summary>Asks the tour for a picture of this moment. In a test nothing happens.</summary>
    public void Picture(string title) => _seat.Onlooker?.Picture(this, title);

    /// <summary>An error that says where the game stands.</summary>
    public PlayException Failure(string message)
    {
        _failed = true;
        var dialogs = Dialogs.Count == 0 ? "no dialog" : string.Join(", ", Dialogs.Select(dialog => dialog.Node.Name));
        return new($"{message} (in {Scene}, with {dialogs}){Errors}");
    }

    /// <summary>Ends it without a look at its errors.</summary>
    internal void Abandon()
    {
        _failed = true;
        Dispose();
    }

    public void Dispose()
    {
        if (Stage != null) End(killed: _failed);
        // What a server says of connections that break at its end is no error.
        var errors = Errors.ToString();
        Server.Dispose();
        if (_seat.Folder == "") Directory.Delete(_folder, recursive: true);
        if (!_failed && errors != "") throw new PlayException("Errors that nobody expected:" + errors);
    }

    /// <summary>Has the server give the player what the seat says.</summary>
    /// <param name="signsUp">Makes the player known to the server before the game proper starts.</param>
    void SitDown(bool signsUp)
    {
        foreach (var name in _seat.ByCalendar ? [] : Seat.Resting.Intersect(Server.Setup.Events))
            Server.Setup.StopEvent(name);
        foreach (var name in _seat.AllEvents ? Server.Setup.Events : _seat.Events) Server.Setup.StartEvent(name);
        Server.Setup.OnNewPlayer = call =>
        {
            if (_seat.Level > 0) call.Player.Level = _seat.Level;
            if (_seat.Coins > 0) call.Player.Coins = _seat.Coins;
            if (_seat.Gems > 0) call.Player.Gems = _seat.Gems;
        };
        if (!signsUp) return;
        Begin(default, static (stage, device) => GameStart.Begin(stage, device));
        var known = false;
        AccountManager.Instance.Signup<SlotSignup>(() => known = true, null);
        Until(() => known, what: "signed up");
        Uid = AccountManager.Instance.uid;
        Settle();
        End(killed: false);
        _seat.Prepare?.Invoke(Server, Uid);
    }

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        foreach (var folder in Directory.GetDirectories(from)) Copy(folder, Path.Combine(to, Path.GetFileName(folder)));
    }

    void Begin(TimeSpan later, Action<Stage, Device>? start = null, bool goesOn = false)
    {
        _next = null;
        _clock.Source = new Clock(_clock.Source.DeviceNow + later);
        Stage = new Stage(_clock.Source, _seat.Seed + _runs++);
        _seat.Ear?.SitDown(Stage);
        (Errands.Of(Stage).Held, Errands.Of(Stage).Lag) = (true, () => Lag?.Invoke() ?? default);
        Stage.Resize(ScreenFit.For(_seat.Window).Stage);
        (start ?? GameStart.Play)(Stage, new Device
        {
            DataPath = Path.Combine(_folder, "game"), Region = _seat.Region, TimeZone = _seat.Zone,
            ServerClock = () => Server.Now, ServerZone = () => Server.Zone, Version = "1.0.0",
            BootSeconds = 3600 + (_clock.Source.DeviceNow - _seat.Start).TotalSeconds, Dial = Server.Dial,
            Opener = _ => Opened++,
            GoesOn = goesOn, BeginAnew = () => _next = goesOn || Game.Core.QMCross.IsEnterLobby,
        });
        QuillmoreSettings.Url = Server.Url;
        Stage.OnError = (error, where) => Errors.Add(error is GameException ? error.Message : $"{where}: {error}");
        Missing.Of(Stage).Listener = (kind, name) => Errors.Add($"There is no {kind} {name}");
    }

    void End(bool killed)
    {
        var errands = Errands.Of(Stage);
        errands.Finish();
        if (killed) Kill();
        else GameStart.End(Stage);
        // What was sent at the very end still reaches the server.
        errands.Finish();
        Stage = null!;
    }

    // A scene that ends saves the store; a killed one leaves the files as they are.
    void Kill()
    {
        var folder = Path.Combine(_folder, "game");
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder) : [];
        var kept = Array.ConvertAll(files, File.ReadAllBytes);
        Stage.Dispose();
        if (files.Length == 0) return;
        foreach (var made in Directory.GetFiles(folder).Except(files)) File.Delete(made);
        foreach (var (file, bytes) in files.Zip(kept)) File.WriteAllBytes(file, bytes);
    }

    /// <summary>From the start-up screen, to which the game also returns by itself after some errors.</summary>
    public void EnterLobby()
    {
        Until(() => Scene == "Lobby" || Shows("LoginPanel/GuestButton"), what: "loaded");
        if (Scene != "Lobby")
        {
            CloseDialogs();
            Click("LoginPanel/GuestButton");
        }
        Until(() => Scene == "Lobby");
        Uid = AccountManager.Instance.uid;
        Settle();
    }

    sealed class SharedClock : TimeProvider
    {
        public volatile Clock Source = null!;

        public override DateTimeOffset GetUtcNow() => Source.DeviceNow;
    }
}
