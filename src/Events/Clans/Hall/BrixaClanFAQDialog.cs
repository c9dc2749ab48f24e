/*
 * Gives the questions a dialog type that the menu can open.
 */
namespace Events.Clans.Hall;

public sealed class BrixaClanFAQDialog : UIDialog;
