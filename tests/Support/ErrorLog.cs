namespace Support;

/// <summary>
/// The errors that game and server have caught. Whatever nobody has expected fails the test at its end.
/// </summary>
public sealed class ErrorLog
{
    readonly List<string> _errors = [];

    public void Add(string error)
    {
        lock (_errors) _errors.Add(error);
    }

    /// <summary>Takes away the errors with this text in them; there has to be one.</summary>
    public void Expect(string text)
    {
        if (Forgive(text) == 0) throw new PlayException($"No error says '{text}'.{this}");
    }

    /// <summary>Takes away the errors with this text in them, if there are any.</summary>
    public int Forgive(string text)
    {
        lock (_errors) return _errors.RemoveAll(error => error.Contains(text, StringComparison.Ordinal));
    }

    public void Check()
    {
        var text = ToString();
        Forgive("");
        if (text != "") throw new PlayException("Errors that nobody expected:" + text);
    }

    public override string ToString()
    {
        lock (_errors) return string.Concat(_errors.Distinct().Take(8).Select(error => "\n- " + error));
    }
}
