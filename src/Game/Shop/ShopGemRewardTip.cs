namespace Game.Shop;

/// <summary>Tells what gems are good for. It stays until its button or its mask is tapped.</summary>
public class ShopGemRewardTip : AniTipPanel
{
    [Set] Node? mask = null;
    [Set] Engine.Controls.Button? button = null;

    protected override void Created()
    {
        base.Created();
        (eETipPanelChannel, Duration) = (ETipPanelChannel.ETipPanelChannel_ShopReward, 3600);
        button?.Clicked.Add(OnShowTipMsg);
        mask?.Get<Engine.Controls.Button>()?.Clicked.Add(OnShowTipMsg);
    }

    public void OnShowTipMsg()
    {
        if (open) CloseTipPanel();
        else ShowAniTipsPane();
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        Fade.In(mask);
    }

    public override void OnTipPanelClose()
    {
        base.OnTipPanelClose();
        Fade.Out(mask);
    }
}
