/*
 * Shows the player's stamps in the shop and leads to StampItDialog with a tap. Created fills the
 * places and, with three stamps, opens the tip a second later. Whether it was told is kept in a
 * Singleton, so it outlives this panel and a reopened shop doesn't repeat the tip.
 */
using Game.Shop;

namespace Game.Stamps;

/// <summary>The card in the shop. When one stamp is missing, it tells once what the wheel could pay.</summary>
public sealed class StampItPanel : Component
{
    sealed class Told
    {
        public bool IsShowing;
    }

    /// <summary>Seconds for which the tip stands whatever is tapped.</summary>
    const float CanClickTime = 1;

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "", static () =>
        {
            ShopDialog.Instance?.onClick = false;
            ShopDialog.Instance?.Close();
            StampCard.Feature.Open<StampItDialog>("Main");
        });
        StampItItemUI.Fill(Node.Find("Items"), int.MaxValue);
        StampItItemUI.Fill(Node.Find("TipsPanel/Items"), int.MaxValue);
        MonoFun.FindTextAndSetText(Node, "TipsPanel/CoinsText",
            Utilities.ThousandSeparator(StampCard.Prize(diamond: true)));

        var (told, nearly) = (Singleton<Told>.getInstance(), StampCard.Stamps.Count == 3);
        if (nearly && !told.IsShowing) this.After(1, OpenTip);
        // A panel created with any other count clears this, so the third stamp of a later card can
        // be told again.
        told.IsShowing = nearly;
    }

    void OpenTip()
    {
        var tip = MonoFun.FindSceneObjectAndSetActive(Node, "TipsPanel", true)!.Get<CommonAniTipPanel>()!;
        var opened = Stage.Clock.Time;
        tip.mCloseCallback = () => MonoFun.FindSceneObjectAndSetActive(tip.Node, "Mask", false);
        tip.OpenTipPanel();
        MonoFun.FindButtonAndSetOnClick(tip.Node, "Mask", () =>
        {
            if (Stage.Clock.Time >= opened + CanClickTime) tip.OnCloseAniTipButtonClick();
        });
    }
}
