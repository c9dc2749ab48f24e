namespace Game.Stamps;

/// <summary>Places that show the card as it is.</summary>
public sealed class StampsShown : Component
{
    protected override void Created() => StampItItemUI.Fill(Node, int.MaxValue);
}
