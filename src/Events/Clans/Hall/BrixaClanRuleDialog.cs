/*
 * Gives the clan's rules a type to open, with all behaviour taken from EventRulesDialog.
 */
namespace Events.Clans.Hall;

public sealed class BrixaClanRuleDialog : EventRulesDialog;
