namespace Engine.Screens;

public sealed class SceneLoad(string name)
{
    public string Name { get; } = name;

    /// <summary>Stops at 0.9 while the scene is held back; 1 once it is awake.</summary>
    public float Progress { get; internal set; }

    /// <summary>Lets the scene wake as soon as it is ready.</summary>
    public bool Allow { get; set; }

    public bool Done { get; private set; }

    /// <summary>There is no such scene, or another one was asked for meanwhile.</summary>
    public bool Failed { get; private set; }

    internal void GiveUp() => Failed = Done = true;

    internal void Finish() => (Progress, Done) = (1, true);
}
