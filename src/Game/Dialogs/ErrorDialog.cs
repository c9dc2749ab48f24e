/*
 * Gives ErrorDialogBase a sealed class of its own, without further members.
 */
namespace Game.Dialogs;

public sealed class ErrorDialog : ErrorDialogBase;
