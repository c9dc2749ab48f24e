/*
 * Sets the panel's title from the type that the free-spin game broadcasts on entry, and shows the
 * remaining spins without the total. Each change of the count also triggers the text's step
 * animation.
 */
namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>Tells which kind they are, and only how many are left.</summary>
public sealed class RizirozOzorIredAzorFreespinPanel : CommonFreespinPanel
{
    protected override void Created()
    {
        Listen<int>(RizirozOzorIredAzorFreespinGame.OnFreespinTypeMsg, OnFreespinType);
        base.Created();
    }

    void OnFreespinType(int fType) =>
        MonoFun.FindTextAndSetText(freespinPanel, "Name", fType == 0 ? "FREE SPINS" : "SUPER SPINS");

    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime)
    {
        MonoFun.SetText_text(freespinText, $"{leftFreespinTime}");
        MonoFun.FindAnimatorSetTrigger(freespinText?.Node, "", "step");
    }
}
