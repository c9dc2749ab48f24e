/*
 * Adds only a distinct type to UIDialog, no behaviour.
 */
using Game.Dialogs;

namespace Game.Slots.Runtime;

/// <summary>
/// MachineDialog is no subtype: it derives from UIDialog directly.
/// </summary>
public class MachineDialogBase : UIDialog;
