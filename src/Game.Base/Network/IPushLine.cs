namespace Game.Network;

/// <summary>A push connection without a socket, to a server in the same program. It carries the same texts.</summary>
public interface IPushLine : IDisposable
{
    /// <summary>What has come since the last call; null when the other side has closed and all is read.</summary>
    string? Read();

    /// <summary>One line, without its end.</summary>
    void Write(string line);
}
