using System.Text;

namespace Engine.Controls;

/// <summary>What a text field does to its text, without any drawing: a caret, a selection, and a limit.</summary>
public sealed class TextEdit
{
    public string Text { get; private set; } = "";

    /// <summary>Where typing goes on, between the letters.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; the caret's place when nothing is selected.</summary>
    public int Mark { get; private set; }

    /// <summary>The greatest number of characters; 0 for any.</summary>
    public int Limit { get; set; }
    public bool Multiline { get; set; }
    public Func<char, bool> Accepts { get; set; } = static _ => true;

    public int From => Math.Min(Caret, Mark);
    public int To => Math.Max(Caret, Mark);
    public string Selection => Text[From..To];

    /// <summary>Sets the whole text as if it had been typed, and puts the caret behind it.</summary>
    public void Set(string text)
    {
        Text = "";
        Caret = Mark = 0;
        Insert(text);
    }

    /// <summary>Replaces the selection. What the field can't take is left out, and what is too long is cut.</summary>
    public void Insert(string text)
    {
        var taken = new StringBuilder();
        foreach (var letter in text)
            if (letter == '\n' ? Multiline : !char.IsControl(letter) && Accepts(letter)) taken.Append(letter);
        var room = Limit > 0 ? Math.Max(0, Limit - (Text.Length - (To - From))) : int.MaxValue;
        if (taken.Length > room) taken.Length = room > 0 && char.IsHighSurrogate(taken[room - 1]) ? room - 1 : room;
        Text = Text[..From] + taken + Text[To..];
        Caret = Mark = From + taken.Length;
    }

    /// <summary>Deletes the selection, or else one letter on that side.</summary>
    public void Delete(int side)
    {
        if (Caret == Mark) MoveTo(Step(side), select: true);
        Text = Text[..From] + Text[To..];
        Caret = Mark = From;
    }

    public void Move(int side, bool select)
    {
        // A selection falls together at the side to which one moves.
        if (!select && Caret != Mark) MoveTo(side < 0 ? From : To, select: false);
        else MoveTo(Step(side), select);
    }

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (Caret > 0 && Caret < Text.Length && char.IsLowSurrogate(Text[Caret])) Caret--;
        if (!select) Mark = Caret;
    }

    public void SelectAll() => (Mark, Caret) = (0, Text.Length);

    int Step(int side)
    {
        var to = Caret + side;
        if (to > 0 && to < Text.Length && char.IsLowSurrogate(Text[to])) to += side;
        return Math.Clamp(to, 0, Text.Length);
    }
}
