using Game.Lobby;

namespace Game.Shop.Vip;

/// <summary>A banner with the player's VIP level, and how many times the shop's coins it gives him.</summary>
public sealed class AdVIPItemUI : AdItemUI
{
    protected override void Created()
    {
        base.Created();
        Listen("VIPLevelUpMag", Show);
        Show();
    }

    void Show()
    {
        var vip = VipConfig.GetInstance();
        if (vip.GetVipLevelData(vip.vipLevel) is not { } level) return;
        MonoFun.FindImageAndSetTexture(Node, "Vip", level.Icon);
        Node.Write("VipName", level.Name.ToUpperInvariant());
        Node.Write("Text", FormattableString.Invariant($"X{level.PurchaseBonusAddition + 1:0.##}"));
    }
}
