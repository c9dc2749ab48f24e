using Engine.Controls;
using Engine.Screens;
using Game.Actions;
using Game.Actions.Awards;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>What a purchase has brought. Collecting lets the coins fly and leads on to what it has unlocked.</summary>
public class PurchaseSuccessDialog : UIDialog, ISample
{
    const int MostSlots = 5;

    [Child("ContentPanel/AwardPanel")] Node awards = null!;
    [Child("ContentPanel/BtnAccept")] Button accept = null!;

    Sku? _sku;

    public override void InitUI()
    {
        base.InitUI();
        INotices.Current.CloseWaiting();
        accept.Clicked.Add(() =>
        {
            accept.Interactable = false;
            if (_sku is not { } sku || sku.CoinType == nameof(SkuType.Booster))
            {
                Close();
                return;
            }
            var gems = sku.CoinType == nameof(SkuType.Gem);
            Fly(gems ? PathType.Gem : PathType.Shop);
            if (!gems && sku.GetRewardItemByType("Gems") != null) Fly(PathType.Gem);
            this.After(1.7, () =>
            {
                Stage.Bus.Send("ClosePurchaseSuccessDialogMsg");
                Close();
            });
        });
    }

    void Fly(PathType path) => Stage.Bus.Send(AddAmount.CollectBonus, awards, path, 50);

    /// <param name="picture">Of the coins or gems themselves; empty for packages that only bring awards.</param>
    public void InitData(Sku sku, string picture, long amount, string label)
    {
        _sku = sku;
        var shown = AwardNodeManager.RewardObjectListToAwardNode(sku.GetGoodsType(sku.CoinType, "")).FindAll(static node => node.IsShowPurChase());
        var room = MostSlots - (picture == "" ? 0 : 1);
        var count = Math.Min(shown.Count, room) + MostSlots - room;
        var size = count > 3 ? 144f : 214f;
        if (picture != "") AddSlot(size, picture, Utilities.ThousandSeparatorNumber(amount), label);
        foreach (var node in shown.Take(room))
        {
            var text = node.GetAwardTextGroupText("group7") ?? Utilities.ThousandSeparatorNumber(node.GetCountInLongType());
            AddSlot(size, node.LoadAwardIconByName(node.GetIconName(), "AwardIcon") ?? "bonus", text, node.InWords());
        }
    }

    void AddSlot(float size, string picture, string text, string label)
    {
        if (Templates.Load("PurchaseItem") is not { } slot) return;
        slot.SizeDelta = new(size);
        MonoFun.FindImageAndSetTexture(slot, "Icon", picture);
        MonoFun.FindTextAndSetText(slot, "Text", text);
        MonoFun.FindTextAndSetText(slot, "Name", label);
        awards.Add(slot);
    }

    void ISample.FillSample()
    {
        var reward = new List<object?> { new Dict { ["Type"] = "VipPoint", ["Count"] = 500L }, new Dict { ["Type"] = "DoubleXp", ["Count"] = 30L } };
        InitData(new(new("P", "coins", 4.99f)) { reward = reward }, "coins-many", 3_000_000, "Coins");
    }
}
