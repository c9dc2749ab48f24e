namespace Events.Bingo;

/// <summary>Leads to the packs of coins, which bring wild balls.</summary>
public sealed class BingoGameOpenWildButton : Component
{
    protected override void Created() =>
        Get<Button>()?.Clicked.Add(() => MonoFun_Slot.OpenShopWithAction(Node, Node.Name, onClick: true));
}
