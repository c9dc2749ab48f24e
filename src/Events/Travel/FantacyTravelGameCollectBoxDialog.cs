using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>A new chest has come.</summary>
public sealed class FantacyTravelGameCollectBoxDialog : ShowingUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Sound("chest");
        Node.Write("ContentPanel/AddChests", $"+1 {Trip.newBox.ToUpperInvariant()} CHESTS");
        Node.Switch($"ContentPanel/Box{Trip.newBox}", true);
        Node.OnTap("ContentPanel/BtnAccept", Close);
    }
}
