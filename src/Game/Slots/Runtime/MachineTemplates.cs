using Game.Resources;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// The screens of machines: a machine's own, such as "OrchardRiot.MachineMiddlePanel", else the common one.
/// </summary>
public static class MachineTemplates
{
    /// <summary>
    /// Where it is played: the screen that is called like the machine, else the one that its configuration names.
    /// </summary>
    public static string Scene(MachineConfig machine) => Templates.Has(machine.name) ? machine.name : machine.LoadScene;

    public static Node? Load(string machine, string part) => AssetBundle.LoadTemplate(machine, "Machine" + part);
}
