using Game.Account;
using Game.Shop.Vip;
using static Events.Clans.ClanViews;

namespace Events.Clans.Founding;

/// <summary>The least VIP level of members: at most the player's own, without a booster.</summary>
public sealed class BrixaClanStatusPanel : ClanPicker
{
    static VipConfig Vip => VipConfig.GetInstance();

    protected override int First => Clan.IsJoined ? Clan.mBrixaClanClub.vipLimit : Last;
    protected override int Last => UserProfile.Instance.getPlayer().vipLv;

    protected override void Choose(int index)
    {
        Node.SetVip("ContentPanel/Image", index);
        if (Vip.GetVipLevelData(index) is { } level) Node.Write("ContentPanel/Text", level.Name);
        Clan.clan["vipLimit"] = (long)index;
    }
}
