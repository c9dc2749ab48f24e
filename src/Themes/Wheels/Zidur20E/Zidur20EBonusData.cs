/*
 * Registers this bonus data with TypeUtil at module load; its rules come from JackpotBonusData.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Zidur20E;

public class Zidur20EBonusData(string name, Dict? gameInfos) : JackpotBonusData(name, gameInfos)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Zidur20EBonusData>(DataSwitch.ClassPrefix);
}
