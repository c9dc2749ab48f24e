/*
 * Enters the medals in the game's tables when the module loads. Sign-up makes the manager the
 * slots' medal service, entering a machine adds its questions and reads the answer, and new events
 * go to Meet.
 */
using System.Runtime.CompilerServices;
using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Medals;

/// <summary>The medals' rows in the game's tables.</summary>
static class Registration
{
    /// <summary>
    /// A property, so that each hook fetches the manager when it runs and not when it is
    /// registered.
    /// </summary>
    static MedalManager Medals => MedalManager.Instance;

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<MedalManager>(signUp: 40, spin: (12, 13), deal: (15, 0));
        GameHooks.SignedUp.Add(40, "medals in machines", static _ => SlotServices.Current.Medals = Medals);
        SpinHooks.Entering.Add(10, "medals", static ask => Medals.OnEnterMachine(ask));
        SpinHooks.Entered.Add(10, "medals", static reply =>
            Medals.Guard(() => Medals.ParseEnterMachineMedalData(reply)));
        EventTable.Created.Add(96, "medals won", MedalManager.Meet);
        CardMarks.Add(10, "medal", static machine => Medals.CheckMachineHasMedal(machine.name));
        ActionTable.Dialog("OpenMedalCollectDialog", "MedalCollectDialog", static () => Medals.Bundle("Collect"));
    }
}
