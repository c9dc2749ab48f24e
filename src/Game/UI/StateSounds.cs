using Game.Audio;

namespace Game.UI;

/// <summary>
/// Much may change in one moment, as when a task is done, the next one opens and a chest can be collected: only the best
/// news is heard. What the server tells a few frames later belongs to it.
/// </summary>
sealed class StateSounds
{
    static readonly string[] Rising = ["StateDone", "StateOpen", "StateReady"];

    const double Moment = 0.3;

    int _best = -1, _heard;
    double _heardAt = -Moment;

    public static void Play(string name) => Stage.Current.Service(static () => new StateSounds()).Add(name);

    void Add(string name)
    {
        if (_best < 0) Stage.Current.Post(PlayBest);
        _best = Math.Max(_best, Array.IndexOf(Rising, name));
    }

    void PlayBest()
    {
        var (best, now) = (_best, Stage.Current.Clock.Time);
        _best = -1;
        if (now - _heardAt < Moment)
        {
            if (best <= _heard) return;
            AudioManager.Instance.StopEffectAudio(Rising[_heard]);
        }
        (_heard, _heardAt) = (best, now);
        AudioEntity.Instance.PlayEffect(Rising[best]);
    }
}
