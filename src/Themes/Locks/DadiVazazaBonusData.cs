/*
 * Passes its name and game infos to JackpotBonusData, adding nothing.
 */
namespace Themes.Locks;

public sealed class DadiVazazaBonusData(string name, Dict? gameInfos) : JackpotBonusData(name, gameInfos);
