/*
 * Show opens the dialog and passes the goods to InitItem, which adds a cell for each and makes the
 * panel taller. The height is added to what the panel already has, so InitItem is meant to run
 * once per dialog.
 */
using Engine.Layout;
using Game.Actions.Awards;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>Lists all that comes with a package. Its panel grows with the list.</summary>
public sealed class ShopMoreDialog : UIDialog
{
    /// <summary>Closes every open one.</summary>
    public const string OnShopMoreDialogClose = "OnShopMoreDialogClose";

    [Child("ContentPanel")] Node panel = null!;
    [Child("ContentPanel/View")] Grid view = null!;

    public static void Show(List<AwardNode>? goods) =>
        DialogManager.OpenAtOnce<ShopMoreDialog>(null, dialog => dialog.InitItem(goods));

    public override void InitUI()
    {
        base.InitUI();
        Listen(OnShopMoreDialogClose, Close);
    }

    public void InitItem(List<AwardNode>? goods)
    {
        if (goods == null) return;
        foreach (var node in goods) Goods.AddMore(node, view.Node, Node);
        // Rounds up: 5 goods in 4 columns make 2 lines, so the panel grows by one cell and one
        // spacing. The first line adds nothing.
        var lines = (goods.Count + view.Columns - 1) / view.Columns;
        panel.SizeDelta += new System.Numerics.Vector2(0,
            (Math.Max(1, lines) - 1) * (view.CellSize.Y + view.Spacing.Y));
    }
}
