/*
 * Registers the raffle's three dialog openers and its ticket counter at module load, and hooks
 * OpenCard into purchases. Raffle supplies the event's key, which also finds the tickets in a
 * package.
 */
using System.Runtime.CompilerServices;

namespace Events.Raffle;

/// <summary>The raffle's rows in the game's tables.</summary>
static class Registration
{
    public static PlainEvent Raffle => new("BrixaRaffle");

    [ModuleInitializer]
    internal static void Register()
    {
        Raffle.AddOpener("OpenBrixaRaffleActivityDialog", "BrixaRaffleActivityDialog", "Activity");
        Raffle.AddOpener("OpenBrixaRaffleSuccessDialog", "BrixaRaffleSuccessDialog", "Success");
        Raffle.AddOpener("OpenBrixaRaffleFailDialog", "BrixaRaffleFailDialog", "Fail");
        AwardTable.Counter(Raffle.Key, name: "Raffle Tickets");
        PurchaseSteps.Unlocked.Add(6, "raffle card", OpenCard);
    }

    /// <summary>
    /// Adds the card only if the raffle is on and the package holds tickets. The step's onEnd goes
    /// to the dialog, so the purchase's later steps depend on the card passing it on.
    /// </summary>
    static void OpenCard(Purchased purchased)
    {
        if (Raffle.IsOn && purchased.Sku.GetRewardItemByType(Raffle.Key) != null)
            purchased.Add(98, static step => Raffle.Open("BrixaRaffleCardDialog", "Card", step.onEnd));
    }
}
