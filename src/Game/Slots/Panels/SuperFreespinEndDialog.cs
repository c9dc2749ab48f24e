/*
 * Shows the boosts of free spins that end, handing this dialog's node and its two picture names to
 * ShowBoosts.
 */
namespace Game.Slots.Panels;

/// <inheritdoc cref="SuperFreespinStartDialog"/>
public class SuperFreespinEndDialog : FreespinEndDialog
{
    /// <inheritdoc cref="SuperFreespinStartDialog.ok"/>
    public string ok = "", notOk = "";

    public void InitBuff(List<bool> buffList) => FeatureDialogs.ShowBoosts(Node, buffList, ok, notOk);
}
