using Game.Actions;

namespace Spare.Dialogs;

/// <summary>A button within a dialog that leaves it for the offer that would follow the shop.</summary>
public sealed class BtnOnetime : Component
{
    protected override void Created() => Get<Button>()?.Clicked.Add(() =>
    {
        SlotEventPoint.OnShopClickClose();
        Node.GetAbove<UIDialog>()?.Close();
    });
}
