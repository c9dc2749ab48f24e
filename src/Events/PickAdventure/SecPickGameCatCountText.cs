/*
 * Writes the manager's cat count into its label, at creation and again after a purchase, a changed
 * count or a new level.
 */
namespace Events.PickAdventure;

/// <summary>The cats that the player holds.</summary>
public sealed class SecPickGameCatCountText : Component
{
    public string TEXT_FORMAT = "{0}";

    protected override void Created()
    {
        foreach (var message in new[] { SecPickMsg.CatBought, SecPickMsg.CatCount, SecPickMsg.SwitchLevel })
            Listen(message, RefreshUI);
        RefreshUI();
    }

    public void RefreshUI() => Get<Label>()!.Text = SecPickGameManager.Instance.GetmCatCountText(TEXT_FORMAT);
}
