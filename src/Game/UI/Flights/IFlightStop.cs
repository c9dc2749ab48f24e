namespace Game.UI.Flights;

/// <summary>A list to whose items things fly, though some may be scrolled out of sight.</summary>
public interface IFlightStop
{
    /// <summary>Where that lands which is meant for the target.</summary>
    Node StopFor(Node target);

    /// <summary>Where that lands which is meant for the target, be it in such a list or not.</summary>
    static Node Of(Node target) => target.GetAbove<IFlightStop>()?.StopFor(target) ?? target;
}
