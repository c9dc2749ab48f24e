/*
 * Hands two configuration sections, "ShopFestival" and "ShopAddMore", to EventManager as events,
 * and keeps the end time of the second so that IsValid can compare it with the server's clock.
 * InitConfig has to run first: until then EndDateTime is DateTime.MinValue.
 */
using Game.Actions;

namespace Game.Shop;

/// <summary>The shop's festival and its sale, where the configuration gives them as single events.</summary>
public sealed class ShopFestivalManager
{
    ShopFestivalManager() { }

    public static ShopFestivalManager Instance => Singleton<ShopFestivalManager>.getInstance();

    public DateTime EndDateTime { get; private set; }

    public bool IsValid() => EndDateTime > ServerTime.Now;

    public void InitConfig()
    {
        var sale = QMConfig.Instant.GetDictionaryValue("ShopAddMore");
        EndDateTime = TimeUtils.ToDateTimeFromMillTimeStamp(DictionaryUtil.GetLongByKey(sale, "EndTime"));
        EventManager.Instance.OnRespondActivityInfo(QMConfig.Instant.GetDictionaryValue("ShopFestival"),
            "ShopFestivalEvent", false);
        EventManager.Instance.OnRespondActivityInfo(sale, "ShopAddMoreEvent", false);
    }
}
