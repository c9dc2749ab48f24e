/*
 * Gives dialogs a base type that behaves just as UIDialog does.
 */
using Game.Dialogs;

namespace Spare.Dialogs;

public class MachineDialogBase : UIDialog;
