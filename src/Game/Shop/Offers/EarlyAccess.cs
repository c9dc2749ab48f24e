using System.Runtime.CompilerServices;
using Game.Lobby;

namespace Game.Shop.Offers;

/// <summary>
/// Opens the newest machine for the buyer of its offer. The order is noted before the store asks, so that it counts
/// also when it is booked in a later run.
/// </summary>
static class EarlyAccess
{
    const string Order = "NewMachineOfferOrder";

    [ModuleInitializer]
    internal static void Register() => PurchaseCompletion.Preparing.Add(20, "early access", static deal =>
    {
        var machine = NewMachineManager.Instance.machineName;
        if (SharedPrefs.GetString(Order) != machine + deal.Result.OrderId) return;
        AppStatistics.GetInstance().AddShowTimeAndSave(machine + "Offer");
        Stage.Current.Bus.Send(NewMachineManager.RefreshEarlyAccess, machine);
    });

    public static void Ordered(string orderId)
    {
        SharedPrefs.SetString(Order, NewMachineManager.Instance.machineName + orderId);
        SharedPrefs.Save();
    }
}
