using Engine.Files;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

public class MachineDialogBase : UIDialog;
