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
        Device.Current.NetworkReachable = false;
        game.Server.Faults = path => $"/{path}".Contains(request) ? fault : Fault.None;
        send();
        game.Until(() => game.Shows("OOPSTDialog"));
        meanwhile?.Invoke();
        (game.Server.Faults, Device.Current.NetworkReachable) = (null, true);
        game.Click("OOPSTDialog/ContentPanel/BtnAccept");
        game.Until(() => !game.Shows("OOPSTDialog"));
        game.Errors.Expect("OOPSTDialog");
    }
}
