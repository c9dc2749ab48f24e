using Game.Shop;

namespace Game.Stamps;

/// <summary>The card in the shop. When one stamp is missing, it tells once what the wheel could pay.</summary>
public sealed class StampItPanel : Component
{
    sealed class Told
    {
        public bool IsShowing;
    }

    const float TipTime = 4;

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "", static () =>
        {
            ShopDialog.Instance?.onClick = false;
            ShopDialog.Instance?.Close();
            StampCard.Feature.Open<StampItDialog>("Main");
        });
        StampItItemUI.Fill(Node.Find("Items"), int.MaxValue);
        MonoFun.FindTextAndSetText(Node, "TipsPanel/CoinsText",
            Utilities.ThousandSeparator(StampCard.Prize(diamond: true)));

        var (told, nearly) = (Singleton<Told>.getInstance(), StampCard.Stamps.Count == 3);
        if (nearly && !told.IsShowing)
        {
            this.After(1, () => MonoFun.FindSceneObjectAndSetActive(Node, "TipsPanel", true));
            this.After(1 + TipTime, () => MonoFun.FindAnimatorSetTrigger(Node, "TipsPanel", "out"));
        }
        told.IsShowing = nearly;
    }
}
