using Game.Actions;

namespace Game.Features.Kit;

/// <summary>
/// Claims something by "receiveReward", one request at a time. Managers of events have their own, see
/// <see cref="LiveFeature.Claim"/>.
/// </summary>
public sealed class Claim
{
    public bool UnderWay { get; private set; }

    /// <param name="taken">Takes the reply; also after a failure, when the player has had the request sent
    /// again.</param>
    /// <returns>False, and nothing is sent, while one is under way.</returns>
    public bool Send(Dict ask, Action<Dict> taken, Action? failed = null)
    {
        if (UnderWay) return false;
        UnderWay = true;
        Ask(ask, reply =>
        {
            UnderWay = false;
            if (reply != null) taken(reply);
            else failed?.Invoke();
        }, taken);
        return true;
    }

    /// <param name="answered">Takes the reply, or null after a failure.</param>
    /// <param name="late">Takes the reply that a later try brings.</param>
    internal static void Ask(Dict ask, Action<Dict?> answered, Action<Dict> late)
    {
        var failed = false;
        new ReceiveRewardRequest(ask, new RequestCallback((reply, success) =>
        {
            if (failed) late(reply ?? []);
            else answered(success ? reply ?? [] : null);
            failed = !success;
        })).Send();
    }
}
