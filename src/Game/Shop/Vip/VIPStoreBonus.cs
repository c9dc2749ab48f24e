/*
 * Fills a shop panel with one level's icon, name and purchase bonus, once, when it is created; a
 * subclass picks another level through vipLevel().
 */
namespace Game.Shop.Vip;

/// <summary>What the player's VIP level adds to the shop's coins.</summary>
public class VIPStoreBonus : Component
{
    protected virtual int vipLevel() => UserProfile.Instance.vipLevel;

    protected override void Created()
    {
        // Null outside the ladder: at the highest level NextVIPStoreBonus asks for one more, and
        // "NotNext" stands in.
        if (VipConfig.GetInstance().GetVipLevelData(vipLevel()) is not { } level)
        {
            MonoFun.FindSceneObjectAndSetActive(Node.Parent, "NotNext", true);
            Node.ActiveSelf = false;
            return;
        }
        MonoFun.FindImageAndSetTexture(Node, "Icon", level.Icon);
        MonoFun.FindTextAndSetText(Node, "Name", level.Name.ToUpperInvariant());
        MonoFun.FindTextAndSetText(Node, "Text", "+" + Utilities.TestPercentString(level.PurchaseBonusAddition));
    }
}
