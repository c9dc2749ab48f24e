using Game.Slots.Runtime;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>Chests spring open. When it has closed, their bricks go into the building.</summary>
public sealed class FantacyTravelGameBoxDialog : UIDialog
{
    /// <summary>Asks the server for a chest, or for all, and shows them.</summary>
    public static void Open(string boxType, string[] shown) => Trip.OpenBox(boxType, _ =>
        BetweenSpins.RunOver<FantacyTravelGameMainDialog>(() =>
            Trip.OpenIndieGameBoxDialog(dialog => dialog.SetBoxActive(shown), () => Trip.RefreshNodeProgressUI())));

    public override void InitUI()
    {
        base.InitUI();
        Sound("chest");
        Node.Write("ContentPanel/Bricks/Text", "+" + Utilities.ThousandSeparatorNumber(Trip.mNodeAddMaterial));
        Node.OnTap("ContentPanel/BtnSkip", Close);
    }

    void SetBoxActive(string[] types)
    {
        foreach (var type in types) Node.Switch($"ContentPanel/BoxPanel/Box{type}", true);
    }
}
