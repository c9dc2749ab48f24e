/*
 * Registers the theme's two types under the shared class prefix when the module is initialised,
 * without an explicit call.
 */
using System.Runtime.CompilerServices;

namespace Themes.RadudEzuvedadiv;

static class Registration
{
    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<RadudEzuvedadivMachineData>(DataSwitch.ClassPrefix);
        TypeUtil.Register<RadudEzuvedadivReplaceValue>(DataSwitch.ClassPrefix);
    }
}
