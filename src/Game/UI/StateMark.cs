using Engine.Animation;
using Game.Audio;

namespace Game.UI;

/// <summary>
/// Lets a row, cell, chest or offer say by a small motion and a sound that its state has changed. What a state looks
/// like is the screen's own; the clips "state" move it.
/// </summary>
public sealed class StateMark : Component
{
    const string Clips = "state";

    Animator? _animator;
    object? _subject;
    string _state = "";

    /// <summary>Called by the clips.</summary>
    public void Sound(string name) => AudioEntity.Instance.PlayEffect(name);

    internal void Change(string state, object? subject)
    {
        var (before, same) = (_state, Equals(subject, _subject));
        (_state, _subject) = (state, subject);
        if (!same || before == "" || before == state) return;
        _animator ??= Node.Add(new Animator { Clips = Clips });
        _animator.Trigger(before == "lock" && state == "doing" ? "unlock" : state);
    }

    /// <summary>Lets what lies below come in one after another, now and whenever it is shown again.</summary>
    public static void Enter(Node? rows)
    {
        const string Entry = "enter";
        if (rows?.Components.OfType<Animator>().FirstOrDefault(static a => a.Entry == Entry) is { } known)
            known.Trigger(Entry);
        else rows?.Add(new Animator { Clips = Clips, Entry = Entry });
    }
}
