namespace Events.Clans.Chat;

/// <summary>The chat's tabs: that of the gifts fetches them when it is chosen.</summary>
public sealed class BrixaClanChatBtnPanel : Component
{
    [Child("BtnGift")] BrixaClanChatButton gifts = null!;

    protected override void Created() =>
        gifts.SetBtnOnClickCallBack(() => gifts.targetPanel?.Get<BrixaClanGiftPanel>()?.CheckGiftItem());
}
