using Game.Platform;
using Server;

namespace Events.Tests;

static class Outage
{
    /// <summary>Has a request fail while the device is offline, and the player send it again.</summary>
    /// <param name="request">A piece of its path.</param>
    /// <param name="meanwhile">Runs while the notice of the failure shows.</param>
    public static void Offline(this PlayedGame game, string request, Fault fault, Action send, Action? meanwhile = null)
    {
        var device = Device.Current;
        device.NetworkReachable = false;
        game.Server.Faults = path =>
        {
            if (!$"/{path}".Contains(request)) return Fault.None;
            // The answer to another request may have been there since.
            device.NetworkReachable = false;
            return fault;
        };
        send();
        game.Until(() => game.Shows("OOPSTDialog"));
        meanwhile?.Invoke();
        (game.Server.Faults, device.NetworkReachable) = (null, true);
        game.Click("OOPSTDialog/ContentPanel/BtnAccept");
        game.Until(() => !game.Shows("OOPSTDialog"));
        game.Errors.Expect("OOPSTDialog");
    }
}
