using Engine.Controls;
using Engine.Layout;
using Game.Actions;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>What a package without coins has brought. More than eight things scroll.</summary>
public sealed class PurchaseAwardSuccessDialog : UIDialog
{
    const int InSight = 8;

    [Child("ContentPanel/AwardScrollView/Viewport/Content")] Grid list = null!;
    [Child("ContentPanel/BtnAccept")] Button collect = null!;

    bool _hasGems;

    public override void InitUI()
    {
        base.InitUI();
        INotices.Current.CloseWaiting();
        MonoFun.SetButtonOnClick(collect, () =>
        {
            if (_hasGems) Stage.Bus.Send(AddAmount.CollectBonus, collect.Node, PathType.GemPosition, 15);
            this.After(0.3, Close);
        });
    }

    public void InitData(Sku sku)
    {
        var goods = Goods.Of(sku).FindAll(static node => node.HasIcon());
        // A list that needn't scroll fills the view and stands in its middle; a very short one is drawn larger.
        list.Node.Get<Fitter>()!.Enabled = goods.Count > InSight;
        if (goods.Count < list.Columns) list.CellSize *= 1.4f;
        foreach (var node in goods) Goods.AddPurchased(node, list.Node, Node, tile: true);
        _hasGems = goods.Exists(static node => node.Type == "Gems");
    }
}
