using System.Collections;
using Engine.Controls;
using Engine.Graphics;
using Engine.Layout;
using Game.Actions;
using Game.Actions.Awards;
using Game.Dialogs;

namespace Game.Shop;

/// <summary>What a purchase has brought: its coins, gems or booster, and beside them all else.</summary>
public class PurchaseSuccessDialog : UIDialog
{
    /// <summary>Up to so many goods lie under the coins, and up to so many in one column beside them.</summary>
    const int Under = 2, OneColumn = 5;

    const float LargestLines = 1.6f;

    /// <summary>Where the coins stand above goods.</summary>
    const float Raised = 60;

    [Child("ContentPanel/Prize")] Node prize = null!;
    [Child("ContentPanel/Prize/Hero")] Image hero = null!;
    [Child("ContentPanel/Prize/CoinsText")] Label CoinsText = null!;
    [Child("ContentPanel/Light/Rays")] Rays rays = null!;
    [Child("ContentPanel/Prize/Unit")] Label unit = null!;
    [Child("ContentPanel/AwardPanel")] Grid awards = null!;
    [Child("ContentPanel/Few")] Row few = null!;
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;

    Sku? mySku;

    public override void InitUI()
    {
        base.InitUI();
        INotices.Current.CloseWaiting();
        MonoFun.SetButtonOnClick(BtnAccept, Accept);
    }

    /// <param name="amount">Its coins or gems.</param>
    public void InitData(Sku sku, long amount)
    {
        mySku = sku;
        var goods = Goods.Of(sku);
        // A package's own goods stand before those that events add.
        var own = DictionaryUtil.GetDictStringByKey(sku.reward.FirstOrDefault() as Dict, "Type");
        var large = sku.CoinType == nameof(SkuType.Booster) ? goods.Find(node => node.Type == own) : null;
        (hero.Picture, CoinsText.Text, unit.Text) =
            large != null ? (large.Picture, large.InWords().ToUpperInvariant(), large.GetAwardDuration("FOR {0} {1}"))
            : sku.CoinType == nameof(SkuType.Gem) ? ("shop/gems-4", Utilities.ThousandSeparatorNumber(amount), "GEMS")
            : ("coins-many", Utilities.ThousandSeparatorNumber(amount), "COINS");
        // Of several boosters only one is shown large; the others have been paid for too.
        List(goods.FindAll(node => node != large && (node.IsShowPurChase() || large != null && node.HasDuration())));
    }

    void List(List<AwardNode> goods)
    {
        var beside = goods.Count > Under;
        Node.Switch("ContentPanel/Well", beside);
        if (!beside)
        {
            prize.LocalPosition = prize.LocalPosition with { X = 0 };
            rays.Origin = rays.Origin with { X = 0 };
            if (goods.Count > 0) (prize.LocalPosition, prize.Scale) = (new(0, Raised), new(0.9f));
            foreach (var node in goods) Goods.AddPurchased(node, few.Node, Node).SizeDelta = new(300, 84);
            return;
        }
        awards.Columns = goods.Count > OneColumn ? 2 : 1;
        foreach (var node in goods) Goods.AddPurchased(node, awards.Node, Node);
        var (step, room) = (awards.CellSize + awards.Spacing, awards.Node.Size);
        var lines = Math.Max(1, (goods.Count + awards.Columns - 1) / awards.Columns);
        var scale = Math.Min(LargestLines, Math.Min(room.X / (awards.Columns * step.X), room.Y / (lines * step.Y)));
        (awards.Node.Scale, awards.Node.SizeDelta) = (new(scale), room / scale);
        if (awards.Columns == 1) awards.CellSize = awards.CellSize with { X = (room.X - 32) / scale };
    }

    void Accept()
    {
        if (mySku is not { } sku)
        {
            Close();
            return;
        }
        var booster = sku.CoinType == nameof(SkuType.Booster);
        var gems = sku.GetRewardItemByType("Gems") != null;
        if (!booster) Fly(sku.CoinType == nameof(SkuType.Gem) ? PathType.Gem : PathType.Shop);
        if (gems) Fly(PathType.Gem);
        // The sale of the power wheel makes way for a wheel or a bonus that waits.
        if (booster && (GroupConfig.hourlyCoinsNum > 4 || UserProfile.Instance.GetHourlyBonusTimer() <= ServerTime.Now))
            Stage.Bus.Send("ClosePowerWheelDialogMsg");
        this.After(booster && !gems ? 0 : 1.7, () =>
        {
            Stage.Bus.Send("ClosePurchaseSuccessDialogMsg");
            if (gems) Stage.Routines.Start(ShowGems());
            Close();
        });
    }

    /// <summary>Gems among the goods come with the server's answer, which may take longer than their flight.</summary>
    static IEnumerator ShowGems()
    {
        yield return Wait.Until(static () => !Purchased.IsUnbooked);
        UserProfile.Instance.JustSendMessageGems();
    }

    void Fly(PathType path) => Stage.Bus.Send(AddAmount.CollectBonus, hero.Node, path, 50);
}
