using Game.Actions;

namespace Game.Shop.Offers;

/// <summary>
/// The time for which an offer stands once it has been made. It is kept over restarts, and begins anew when it is over,
/// so no screen counts it down.
/// </summary>
public sealed class OfferTime
{
    /// <summary>Of the offers that follow the closed shop, and of the one that stands when there are none.</summary>
    public static readonly OfferTime Deal = new("DealTime", "OnShopClickClose"),
        Default = new("DefaultTime", "OnDefaultOffer");

    readonly string _key, _point;

    OfferTime(string key, string point) => (_key, _point) = (key, point);

    public DateTime End => TimeUtils.ToDateTimeFromMillTimeStamp(SharedPrefs.GetLong(_key));

    /// <summary>The end of the running time, or of a new one; null while no event of the enter point holds.</summary>
    public DateTime? Run()
    {
        if (EventManager.Instance.GetEvent(_point) is not { Time: > 0 } offer) return null;
        if (End <= ServerTime.Now)
            SharedPrefs.SetLong(_key, TimeUtils.CurrentServerTimeMilliSeconds() + (long)(offer.Time * 60_000L));
        return End;
    }

    public void Stop() => SharedPrefs.SetLong(_key, 0);
}
