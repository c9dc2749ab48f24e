/*
 * Registers the machine data class with TypeUtil when the module is initialised, without a call
 * from elsewhere.
 */
using System.Runtime.CompilerServices;

namespace Themes.ZevuravUvo7;

static class Registration
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZevuravUvo7MachineData>(DataSwitch.ClassPrefix);
}
