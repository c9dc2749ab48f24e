using System.Collections;
using Engine.Objects;
using Engine.Timing;

namespace Engine.Screens;

/// <summary>
/// The one scene that is on the stage, and what outlives it. A new scene is made ready over some frames; then the old
/// one goes, the new one wakes, and the bus says <see cref="LoadedMessage"/> with its name.
/// </summary>
public sealed class Scenes
{
    public const string LoadedMessage = "SceneLoaded";

    const int Remembered = 3;

    readonly List<string> _recent = [];
    readonly Stage _stage;
    readonly ScreenLibrary _library;
    SceneLoad? _loading;

    public Scenes(Stage stage, ScreenLibrary library)
    {
        (_stage, _library) = (stage, library);
        Kept = stage.Root.Add("Kept").Stretch();
    }

    /// <summary>The scenes of a stage, from its own screen library.</summary>
    public static Scenes Of(Stage stage) => stage.Service(() => new Scenes(stage, ScreenLibrary.Of(stage)));

    /// <summary>Holds what outlives scenes; it is drawn above them.</summary>
    public Node Kept { get; }

    public Node? Current { get; private set; }

    /// <summary>Empty before the first scene.</summary>
    public string Name { get; private set; } = "";

    /// <summary>Game seconds since the present scene woke.</summary>
    public double Age => _stage.Clock.Time - _loadedAt;
    double _loadedAt;

    /// <summary>Takes a node out of its scene, so that it stays when the scene goes.</summary>
    public void Keep(Node node) => node.SetParent(Kept, keepPlace: true);

    /// <summary>Loads a scene in the background. A load that is still under way is given up for it.</summary>
    /// <param name="hold">Waits at progress 0.9, with nothing of the new scene awake, until
    /// <see cref="SceneLoad.Allow"/> is set.</param>
    public SceneLoad Load(string name, bool hold = false)
    {
        GiveUp();
        _loading = new SceneLoad(name) { Allow = !hold };
        _stage.Routines.Start(Steps(_loading));
        return _loading;
    }

    /// <summary>Nobody waits any more for the scene that is being loaded, if any.</summary>
    public void GiveUp()
    {
        if (_loading is { Done: false } load) load.GiveUp();
    }

    IEnumerator Steps(SceneLoad load)
    {
        yield return null;
        if (load.Failed) yield break;
        var blueprint = _library.Find(load.Name);
        load.Progress = 0.5f;
        yield return null;
        if (load.Failed) yield break;
        var scene = _library.Build(load.Name);
        if (blueprint == null || scene == null)
        {
            _stage.Report(new InvalidOperationException($"No scene '{load.Name}'"), "scenes");
            load.GiveUp();
            yield break;
        }
        load.Progress = 0.9f;
        do yield return Wait.FrameEnd;
        while (!load.Allow && !load.Failed);
        if (load.Failed)
        {
            scene.DestroyNow();
            yield break;
        }
        Current?.DestroyNow();
        LetGo(load.Name);
        (Current, Name, _loadedAt) = (scene, load.Name, _stage.Clock.Time);
        _stage.Root.Add(scene);
        scene.SiblingIndex = 0;
        load.Finish();
        _stage.Bus.Send(LoadedMessage, load.Name);
    }

    /// <summary>What has been left gives its memory back; only the last few scenes stay worked out.</summary>
    void LetGo(string next)
    {
        Graphics.SceneRenderer.Of(_stage).ForgetAhead();
        _recent.Remove(next);
        _recent.Add(next);
        if (_recent.Count <= Remembered) return;
        _library.Forget(_recent[0]);
        _library.ForgetUnused();
        _recent.RemoveAt(0);
    }
}
