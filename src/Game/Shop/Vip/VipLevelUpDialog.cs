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

    internal static void OpenVip(Purchased purchased) => purchased.AddBooked(100, static step =>
    {
        if (!UserProfile.Instance.vipLevelUp)
        {
            step.onEnd();
            return;
        }
        if (!Greet(step.qmAction)) step.onEnd();
    });

    /// <summary>For a level that neither a purchase nor a new level of the player's tells of.</summary>
    internal static void GreetIfNew()
    {
        if (UserProfile.Instance.vipLevelUp) Greet(null);
    }

    static bool Greet(IQMAction? action)
    {
        CloudReport.LogFireBase("level_up");
        Stage.Current.Bus.Send("VIPLevelUpMag");
        return IDialogOpener.Current.Open(new(nameof(VipLevelUpDialog), action, AtOnce: true));
    }

    public override void InitUI()
    {
        base.InitUI();
        UserProfile.Instance.vipLevelUp = false;
        var vip = VipConfig.GetInstance();
        // The crest is the one that he has earned; the perks are those that count, with the booster's level.
        var (granted, counts) = (UserProfile.Instance.getPlayer().vipLv, vip.GetCurrentVipData());
        perks.OnAwake(counts);
        perks.ShowRank(vip.GetVipLevelData(granted) ?? counts);
        perks.Node.Write("Perks/VipPoints/Text", FormattableString.Invariant($"X{vip.GetCurrentVIPPointMultiple()}"));
        perks.Node.Write("Note", vip.vipLevel > granted ? $"The VIP booster lends you the perks of {counts.Name}!"
            : vip.GetVipLevelData(granted + 1) is { } next
                ? $"{next.Name} begins at {Utilities.ThousandSeparatorNumber(next.MinPointsRequire)} points"
                : "You have reached the top!");
        AudioEntity.Instance.PlayEffect("LevelUp");
        BtnAccept.Clicked.Add(Close);
        Slots.Runtime.BetweenSpins.WhenUnattended(this, 5, Close);
    }
}
