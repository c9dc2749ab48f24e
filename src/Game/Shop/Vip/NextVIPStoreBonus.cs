namespace Game.Shop.Vip;

/// <summary>What the next VIP level would add.</summary>
public sealed class NextVIPStoreBonus : VIPStoreBonus
{
    protected override int vipLevel() => base.vipLevel() + 1;
}
