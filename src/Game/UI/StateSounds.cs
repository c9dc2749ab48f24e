using Game.Audio;

namespace Game.UI;

/// <summary>
/// Much may change in one moment, as when a task is done, the next one opens and a chest can be collected: only the best
/// news is heard.
/// </summary>
sealed class StateSounds
{
    static readonly string[] Rising = ["StateDone", "StateOpen", "StateReady"];

    int _best = -1;

    public static void Play(string name) => Stage.Current.Service(static () => new StateSounds()).Add(name);

    void Add(string name)
    {
        if (_best < 0) Stage.Current.Post(PlayBest);
        _best = Math.Max(_best, Array.IndexOf(Rising, name));
    }

    void PlayBest()
    {
        AudioEntity.Instance.PlayEffect(Rising[_best]);
        _best = -1;
    }
}
