/*
 * Links the slot code to the lobby. Once the sign-up hook runs, one object is registered both as
 * the lobby that machines question and as the service that opens machines by name. Its questions
 * are passed on to the managers that hold the answers, so it keeps no state of its own.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Dialogs;
using Game.Resources;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Lobby;

/// <summary>What the machines ask of the lobby, and the ways into a machine and back.</summary>
sealed class LobbyMachines : IMachineLobby, IMachineOpener
{
    [ModuleInitializer]
    internal static void Register()
    {
        // The module initializer only adds this handler; both services are set when the hook runs,
        // and a further run replaces them with a new object.
        GameHooks.SignedUp.Add(11, "lobby", static _ =>
        {
            var machines = new LobbyMachines();
            SlotServices.Current.Lobby = machines;
            Stage.Current.SetService<IMachineOpener>(machines);
        }, within: -1);
    }

    public bool IsHaveNewMachineOffer => NewMachineManager.Instance.IsHaveNewMachineOffer;
    public bool IsNewMachine(string name) => NewMachineManager.Instance.IsNewMachine(name);
    public bool CheckMachineIsInFavourite(string name) =>
        LobbyModelCardManager.Instance.CheckMachineIsInFavourite(name);
    public bool IsOverVersion(string version) => MonoFun.IsOverVersion(version);
    public bool IsLoading(string bundle) => AssetBundleManager.IsLoading(bundle);

    /// <summary>What a server on this computer has lies on its disk already.</summary>
    public bool IsCustomCaching(string bundle) =>
        new Uri(QuillmoreSettings.Url).IsLoopback || AssetBundleManager.IsCustomCaching(bundle);

    public void LoadNewMachine(string nameToLower)
    {
        // For "abc" this asks for the bundles abc_card, abc_newmachine, abc_ad and abc_offer, then
        // for the file Machines/abc.
        foreach (var part in new[] { "_card", "_newmachine", "_ad", "_offer" })
            ResourceManager.Instance.ForceLoadBundle(nameToLower + part);
        ResourceManager.Instance.ForceLoadNormal("Machines/" + nameToLower);
    }

    bool IMachineOpener.OpenSceneExchange(string machineName, IQMAction action)
    {
        // An unknown name or a scene change under way gives false and starts nothing. True means
        // that the change was asked for, not that the machine has loaded.
        if (DataConfigManager.GetInstance().GetSlotMachineConfigByName(machineName) is not { } machine
            || LoadingDialog.IsLoading)
            return false;
        DialogManagerInstance.OpenSceneExchange(action, null, machine);
        return true;
    }
}
