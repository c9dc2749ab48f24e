/*
 * Enters the travel board into the shared tables from a module initializer, so the runtime runs it
 * and no caller is needed. Trip is read only inside the lambdas, when a row is used, and not while
 * registering.
 */
using System.Runtime.CompilerServices;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The travel board's rows in the game's tables.</summary>
static class Registration
{
    const string Key = FantacyTravelGameManager.FantacyTravelGame_Key, Ruby = "chest-steel@hue135";

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<FantacyTravelGameManager>(signUp: 49, spin: (12, 9), deal: (12, 7));
        ReceiveRewardRequest.Received.Add(5, "travel", static reply =>
        {
            // A reply that comes while the board is not running is dropped.
            if (Trip.IsRunning) Trip.Guard(() => Trip.OnDealResponse(reply));
        });
        WinnerClub.WinnerClubManager.CanGuide = static () => Trip.IsGameReady() && Trip.GetCanGuide();
        PurchaseSteps.Last.Add(9, "travel chest", static purchased => purchased.AddBooked(-1, Trip.TellBoughtBox));
        TaskGoManager.AddDoor(Key, static () => Trip.OpenIndieGameMainPanelDialog());
        // The dialog is the same for each Type, only the bundle differs: "Activity2" takes
        // "InfoActivity", and an unknown Type passes null.
        ActionTable.Dialog("OpenFantacyTravelGameDialog", static para => new("FantacyTravelGameActivityDialog",
            DictionaryUtil.GetDictStringByKey(para, "Type") switch
            {
                "Activity1" => Trip.Bundle("Activity"),
                "Activity2" => Trip.Bundle("InfoActivity"),
                _ => null,
            }, AtOnce: true));

        AwardTable.Add(Key + "Box", static () => new FantacyTravelGameBoxAward());
        // Each chest type gets a counter under its own key, Key + "Box" + type; only the Legendary
        // one gets the Ruby picture, the others pass null.
        foreach (var type in FantacyTravelGameManager.BoxTypes)
            AwardTable.Counter($"{Key}Box{type}", type == FantacyTravelGameManager.Legendary ? Ruby : null,
                type + " Chest");
    }
}
