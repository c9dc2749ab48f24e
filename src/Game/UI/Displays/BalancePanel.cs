namespace Game.UI.Displays;

/// <summary>The place with the player's coins. A tap opens the shop; each coin that lands makes it jump.</summary>
public class BalancePanel : PlayAnimationMono
{
    public const string ShowCoinLightMsg = "CoinsAnimation";

    protected const string light_Ani = "light";

    protected virtual string LightMsg => ShowCoinLightMsg;

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "", OnClick);
        Listen(LightMsg, OnShowCoinLightMsg);
    }

    /// <summary>Plays without being remembered: it belongs to the coin, not to the panel's next showing.</summary>
    public void OnShowCoinLightMsg()
    {
        OnInitAnimator();
        MonoFun.PlayAnimation(myAnimator, light_Ani);
    }

    protected virtual void OnClick()
    {
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
        MonoFun_Slot.OpenShopWithAction(Node, Node.Name, btnMessageType: "Credits");
    }
}
