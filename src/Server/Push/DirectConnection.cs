using System.Text;

namespace Server.Push;

/// <summary>
/// A push connection of a game in the same program: what it says is dealt with before the call returns.
/// </summary>
internal sealed class DirectConnection : PushConnection, IPushLine
{
    private readonly StringBuilder said = new();
    private volatile bool closed;

    public DirectConnection(World world, PushChannel channel) : base(world, channel) => Greet();

    public string? Read()
    {
        lock (said)
        {
            if (said.Length == 0) return closed ? null : "";
            var text = said.ToString();
            said.Clear();
            return text;
        }
    }

    public void Write(string line)
    {
        if (!closed) Hear(line);
    }

    public override void Dispose()
    {
        base.Dispose();
        closed = true;
    }

    protected override void Say(string text)
    {
        lock (said) said.Append(text);
    }
}
