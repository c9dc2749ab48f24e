namespace Server.Push;

/// <summary>One client's connection. It belongs to nobody until the client's first batch names its player.</summary>
internal abstract class PushConnection(World world, PushChannel channel) : IDisposable
{
    private volatile string uid = "";

    public string Uid => uid;

    protected World World => world;

    /// <summary>Silent until the client has spoken: its greeting must arrive alone.</summary>
    public void Beat()
    {
        if (uid != "") Say(PushFormat.Heartbeat + "\n");
    }

    public void Send(Dict payload)
    {
        var text = PushFormat.SealPayload(uid, payload) + "\n";
        switch (channel.Faults())
        {
            case Fault.None: Say(text); break;
            case Fault.Garble: Say(Http.RequestEndpoint.Garble(text)); break;
            case Fault.Repeat: Say(text + text); break;
            case Fault.Cut:
                Say(text[..(text.Length / 2)]);
                Dispose();
                break;
        }
    }

    public virtual void Dispose() => channel.Forget(this);

    protected abstract void Say(string text);

    protected void Greet() => Say(PushFormat.Greeting + "\n");

    /// <exception cref="FormatException">The connection has to be closed.</exception>
    protected void Hear(string line)
    {
        if (line is "" or PushFormat.Heartbeat) return;
        var (sender, messages) = PushFormat.OpenBatch(line);
        if (uid == "" && !world.Database.Has(sender)) throw new FormatException("Nobody has this player id.");
        uid = sender;
        foreach (var message in messages.OfType<Dict>())
            if (channel.IsChat) PushMessages.Chat?.Invoke(world, sender, message);
            else PushMessages.Take(world, sender, message);
    }
}
