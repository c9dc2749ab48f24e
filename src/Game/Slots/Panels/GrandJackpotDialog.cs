using Engine.Animation;
using Engine.Graphics;
using Engine.Input;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>For machines whose grand jackpot has a dialog of its own.</summary>
public class GrandJackpotDialog : JackpotWinDialog;
