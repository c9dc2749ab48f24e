using Engine.Controls;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;

namespace Game.Shop.Vip;

/// <summary>Greets a new VIP level with its perks.</summary>
public sealed class VipLevelUpDialog : UIDialog
{
    [Child("ContentPanel")] VipElement perks = null!;
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;

    internal static void OpenVip(Purchased purchased)
    {
        if (!UserProfile.Instance.vipLevelUp) return;
        purchased.AddDialog(100, new(nameof(VipLevelUpDialog), null, AtOnce: true));
        CloudReport.LogFireBase("level_up");
        Stage.Current.Bus.Send("VIPLevelUpMag");
    }

    public override void InitUI()
    {
        base.InitUI();
        UserProfile.Instance.vipLevelUp = false;
        var vip = VipConfig.GetInstance();
        perks.OnAwake(vip.GetVipLevelData(UserProfile.Instance.getPlayer().vipLv));
        AudioEntity.Instance.PlayEffect("LevelUp");
        BtnAccept.Clicked.Add(Close);
    }
}
