/*
 * GameConfigs.OnInit sends these as numbers, but nothing for Dialog.
 */
namespace Game.Slots.Runtime;

public enum ETournamentBGColor { Default_Blue = 0, Red = 1, Green = 2, Dialog = 3 }
