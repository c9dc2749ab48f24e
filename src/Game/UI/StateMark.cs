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

    /// <summary>Lets what lies below a list, row or grid come in one after another.</summary>
    public static void Enter(Node? rows)
    {
        if (rows == null) return;
        var animator = rows.Components.OfType<Animator>().FirstOrDefault(static a => a.Clips == Clips);
        (animator ?? rows.Add(new Animator { Clips = Clips })).Trigger("rows");
    }
}
