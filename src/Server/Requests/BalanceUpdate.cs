using System.Runtime.CompilerServices;
using Server.Economy;
using Server.Features;

namespace Server.Requests;

/// <summary>"hr": every change of coins and gems, each with its reason. The client has changed its own balance already; the player record in the reply is what holds.</summary>
internal static class BalanceUpdate
{
    [ModuleInitializer]
    internal static void Register() => Routes.Add("hr", Handle);

    private static void Handle(Call call)
    {
        var reason = call.Text("reason");
        Days.Begin(call);
        if (reason == "spin")
        {
            var spin = Spins.Book(call);
            foreach (var feature in FeatureTable.All) feature.OnSpin(call, spin);
        }
        else
        {
            Reasons.Book(call, reason);
            foreach (var feature in FeatureTable.All) feature.OnDeal(call, reason);
        }
        call.SendPlayer();
    }
}
