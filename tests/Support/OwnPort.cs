using System.Net;
using System.Net.Sockets;

namespace Support;

/// <summary>
/// A port for a server that stops and comes back. One that the system has picked may go to another test meanwhile;
/// these lie below those, and tests keep off each other's by holding the UDP port of the same number.
/// </summary>
public sealed class OwnPort : IDisposable
{
    const int First = 21000, Last = 29000;

    readonly UdpClient _claim;

    public OwnPort()
    {
        for (Number = First; ; Number++)
        {
            try
            {
                _claim = new UdpClient(new IPEndPoint(IPAddress.Loopback, Number));
                using var trial = new TcpListener(IPAddress.Loopback, Number);
                trial.Start();
                return;
            }
            catch (SocketException) when (Number < Last)
            {
                _claim?.Dispose();
            }
        }
    }

    public int Number { get; }

    public void Dispose() => _claim.Dispose();
}
