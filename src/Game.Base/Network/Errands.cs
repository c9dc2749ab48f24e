namespace Game.Network;

/// <summary>
/// What a stage sends into the background and waits for, such as requests and downloads. Whoever steps the stage by
/// hand can have them <see cref="Held"/>: they then run between two frames, one after another in the order in which
/// they were sent, so that a run is the same however busy the computer is.
/// </summary>
public sealed class Errands
{
    readonly List<Errand> _open = [];

    public static Errands Of(Stage stage) => stage.Service(static () => new Errands());

    /// <summary>Nothing runs but in <see cref="Step"/> and <see cref="Finish"/>.</summary>
    public bool Held { get; set; }

    /// <summary>
    /// Asked for each held errand: the frames until it runs, and from then until the game hears of it.
    /// </summary>
    public Func<(int There, int Back)>? Lag { get; set; }

    /// <summary>A held errand is on its way.</summary>
    public bool Open => _open.Count > 0;

    static Errands? Holder => Stage.Exists && Of(Stage.Current) is { Held: true } errands ? errands : null;

    /// <summary>
    /// Real time for an errand. A held one takes none of the game's time, so it has all that it needs.
    /// </summary>
    public static TimeSpan Limit(double seconds) => TimeSpan.FromSeconds(Holder == null ? seconds : 600);

    public static Task Run(Func<Task> work)
    {
        if (Holder is not { } errands) return Task.Run(work, CancellationToken.None);
        var errand = new Errand(work, errands.Lag?.Invoke() ?? default);
        errands._open.Add(errand);
        return errand.Heard.Task;
    }

    public static Task Run(Action work) => Run(() =>
    {
        work();
        return Task.CompletedTask;
    });

    /// <summary>Before a frame: runs those whose time has come. False when none was open.</summary>
    public bool Step()
    {
        if (_open.Count == 0) return false;
        _open.RemoveAll(static errand => errand.Step());
        return true;
    }

    /// <summary>Runs all that are left.</summary>
    public void Finish()
    {
        while (Step()) { }
    }

    sealed class Errand(Func<Task> work, (int There, int Back) lag)
    {
        Task? _done;
        int _frames;

        public TaskCompletionSource Heard { get; } = new();

        /// <returns>True at its end.</returns>
        public bool Step()
        {
            if (_frames == lag.There) Task.WaitAny(_done = Task.Run(work, CancellationToken.None));
            if (_frames++ < lag.There + lag.Back) return false;
            Heard.SetFromTask(_done!);
            return true;
        }
    }
}
