/*
 * Registers the dialogs for the newest machine and its offers, and runs the release card. Both the
 * rows and the card read the machine's name from NewMachineManager at each use, so they follow a
 * change of machine without being registered again.
 */
using System.Runtime.CompilerServices;
using Game.Lobby;
using Game.Slots.Data;

namespace Events.NewMachine;

/// <summary>Shows the newest machine's card and takes the player there.</summary>
public sealed class NewGameReleaseDialog : UIDialog
{
    static string Machine => NewMachineManager.Instance.machineName;

    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Dialog("OpenNewGameReleaseDialog", static _ => Row(nameof(NewGameReleaseDialog), "NewMachine"));
        ActionTable.Dialog("OpenNewMachineOfferDialog", static para =>
            Row(DictionaryUtil.GetDictStringByKey(para, "Type") is var type and ("OneTimeOffer" or "DefaultOffer")
                ? type + "Dialog" : null, "Offer"));

        // For a machine Sphinx and the part Offer the bundle is sphinx_offer, while the path keeps
        // its case: Sphinx/Offer/{1}. The doubled braces leave {1} in the text as a placeholder.
        static DialogRow Row(string? dialog, string part) =>
            new(dialog, $"{Machine}_{part}".ToLowerInvariant(), Path: $"{Machine}/{part}/{{1}}");
    }

    public override void InitUI()
    {
        base.InitUI();
        NewMachineManager.Instance.AddNewGameDialogOpenTimes();
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Name", MachineArt.Of(Machine).Title);
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", Play);
    }

    void Play()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        // A machine without a configuration isn't held back here: null == true is false.
        if (DataConfigManager.GetInstance().GetSlotMachineConfigByName(Machine)?.IsOverVersion() == true)
        {
            QMCross.Update();
            return;
        }
        Close();
        if (PlayContext.Current.Machine == Machine
            || QMActionManager.getInstance().getAction("OpenSlotMachine") is not { } enter)
            return;
        enter.para["MachineConfigName"] = Machine;
        enter.doAction();
    }
}
