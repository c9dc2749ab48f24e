namespace Events.PickAdventure;

/// <summary>Yields to the pharaoh: the level begins again at its first room.</summary>
public sealed class SecPickGameGiveUpButton : Component
{
    protected override void Created()
    {
        var dialog = Node.GetAbove<UIDialog>();
        Node.OnTap("", () => SecPickGameManager.Instance.DoGiveUp(() =>
        {
            dialog.Living()?.Close();
            SecPickSound.Play("giveup", "BuyACat");
        }));
    }
}
