namespace Server.Tests;

/// <summary>A server, and a data folder for the game that talks to it.</summary>
public abstract class ClientFixture : IDisposable
{
    private protected readonly TestServer _server = new();
    private protected readonly string _data = Directory.CreateTempSubdirectory("client-test-").FullName;

    public void Dispose()
    {
        _server.Dispose();
        Directory.Delete(_data, recursive: true);
        GC.SuppressFinalize(this);
    }
}
