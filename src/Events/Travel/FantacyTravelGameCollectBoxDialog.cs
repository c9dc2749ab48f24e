/*
 * Announces one chest: Tell takes its type for both the line and the picture, so "Epic" writes "+1
 * EPIC CHESTS" and switches on BoxEpic.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>A new chest has come.</summary>
public sealed class FantacyTravelGameCollectBoxDialog : ShowingUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Sound("chest");
        Node.OnTap("ContentPanel/BtnAccept", Close);
    }

    public void Tell(string box)
    {
        Node.Write("ContentPanel/AddChests", $"+1 {box.ToUpperInvariant()} CHESTS");
        Node.Switch($"ContentPanel/Box{box}", true);
    }
}
