using Engine.Animation;
using Game.Dialogs;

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
    string _state = "", _due = "";

    /// <summary>Called by the clips.</summary>
    public void Sound(string name) => StateSounds.Play(name);

    internal void Change(string state, object? subject)
    {
        var (before, same) = (_state, Equals(subject, _subject));
        (_state, _subject) = (state, subject);
        if (!same || before == "" || before == state) return;
        _animator ??= Node.Add(new Animator { Clips = Clips });
        _due = before == "lock" && state == "doing" ? "unlock" : state;
        Tell();
    }

    protected override void Update()
    {
        if (_due != "") Tell();
    }

    /// <summary>What was bought changes while the dialogs of the purchase lie above it: it waits until they leave.</summary>
    void Tell()
    {
        if (DialogManager.Top is { } top && !Node.IsUnder(top.Node)) return;
        _animator!.Trigger(_due);
        _due = "";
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
