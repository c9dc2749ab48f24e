/*
 * Gives respin dialogs a common base and adds nothing to UIDialog.
 */
using Game.Dialogs;

namespace Game.Slots.Panels;

public class WinRespinDialogBase : UIDialog;
