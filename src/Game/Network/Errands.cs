namespace Game.Network;

/// <summary>
/// What a stage has sent into the background and waits for, such as requests and downloads. Whoever steps the stage by
/// hand lets them end between two frames, so that they take no game time however busy the computer is.
/// </summary>
public sealed class Errands
{
    readonly List<Task> _open = [];

    public static Errands Of(Stage stage) => stage.Service(static () => new Errands());

    public static Task Run(Func<Task> work) => Add(Task.Run(work, CancellationToken.None));

    public static T Add<T>(T work) where T : Task
    {
        if (!Stage.Exists) return work;
        var open = Of(Stage.Current)._open;
        open.RemoveAll(static task => task.IsCompleted);
        open.Add(work);
        return work;
    }

    /// <summary>Waits for all of them; false when there was none.</summary>
    public bool Finish()
    {
        if (_open.Count == 0) return false;
        foreach (var task in _open) Task.WaitAny(task);
        _open.Clear();
        return true;
    }
}
