using Engine.Controls;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

public class WinRespinDialogBase : UIDialog;
