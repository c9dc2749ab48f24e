using Engine.Objects;

namespace Engine.Tests;

/// <summary>An empty stage, and a log of what has happened on it.</summary>
public abstract class StageFixture
{
    protected readonly Stage _stage = new(seed: 1);
    protected readonly List<string> _log = [];

    /// <summary>The log since it was last taken.</summary>
    protected string Taken()
    {
        var text = string.Join(" ", _log);
        _log.Clear();
        return text;
    }
}
