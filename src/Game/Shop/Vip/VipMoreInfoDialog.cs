/*
 * Builds a table from VipElement.Perks and VipConfig's ladder: InitUI makes the titles, then a
 * column per level, both through Line so that their rows match. ShowProgress then fills the panel
 * of points, and ShowKickOff sets up the button of a timed promotion and its rules. Two levels are
 * in play: the table marks the one that counts now, booster included, while the progress goes by
 * the one that the server has granted.
 */
using Engine.Animation;
using Engine.Controls;
using Game.Actions;
using Game.Dialogs;

namespace Game.Shop.Vip;

/// <summary>The VIP ladder as a table of levels and perks, and the player's way to the next level.</summary>
public sealed class VipMoreInfoDialog : UIDialog
{
    /// <summary>
    /// KickOffRules names the dialog and also the saved flag, so a new name would show the rules
    /// once more.
    /// </summary>
    const string KickOff = "KickOffVIPPoint", KickOffRules = "KickOffVIPPointRuleDialog";

    [Child("ContentPanel/TitleView")] Node titles = null!;
    [Child("ContentPanel/LevelView")] Node levels = null!;
    [Child("ContentPanel/ExpPanel")] Node progress = null!;
    [Child("ContentPanel/TipsPanel")] VipTitleTip tip = null!;
    [Child("ContentPanel/PointsTip")] VipTitleTip pointsTip = null!;

    static VipConfig Vip => VipConfig.GetInstance();

    public override void InitUI()
    {
        base.InitUI();
        // Without an EndTime the -1 lies in the past, so the kick-off is off and its row is left
        // out.
        var kickOff = QMConfig.Instant.GetLongValue(-1, KickOff, "EndTime") > TimeUtils.CurrentServerTimeMilliSeconds();
        var perks = Array.FindAll(VipElement.Perks, perk => kickOff || perk.Key != "KickOff");
        foreach (var perk in perks)
        {
            var title = Line("VipTitleItem", titles, perk);
            MonoFun.FindTextAndSetText(title, "Text", perk.Name);
            title.Get<Button>()!.Clicked.Add(() => tip.OnShowTipPanelMsg(title,
                perk.Tip.Replace("{0}", Utilities.TestPercentString(Bonuses.Perks.Vip(
                    Bonuses.Promotions.KickOffVIPPointManager.Share, UserProfile.Instance.ownVipLevel)))));
        }
        for (var level = 0; level < Vip.VIPLevelCount; level++)
        {
            var column = levels.Add(Templates.Load("VipElement")!);
            // The rows come before OnAwake, which writes only to children that it finds.
            foreach (var perk in perks) Line("VipPerk", column.Find("Perks")!, perk);
            column.Get<VipElement>()!.OnAwake(Vip.GetVipLevelData(level));
            MonoFun.FindSceneObjectAndSetActive(column, "LightFrame", level == Vip.vipLevel);
            MonoFun.FindSceneObjectAndSetActive(column, "VIPUpgraded", level == Vip.vipLevel && Vip.HasVipBooster);
        }
        ShowProgress();
        ShowKickOff(kickOff);
        this.LeadOn(1, static () => EventManager.Instance.DoEvent("EnterVip"));

        Node Line(string screen, Node parent, VipElement.Perk perk)
        {
            var line = Templates.Load(screen)!;
            line.Name = perk.Key;
            // The height of the title view is shared out, for titles and levels alike: of 600, 12
            // perks get 50 each; the kick-off makes them 13.
            line.SizeDelta = line.SizeDelta with { Y = titles.Size.Y / perks.Length };
            MonoFun.FindSceneObjectAndSetActive(line, "Stripe", parent.Children.Count % 2 == 0);
            return parent.Add(line);
        }
    }

    /// <summary>
    /// The points lead to the level above the one that the server has granted, whatever the booster lends.
    /// </summary>
    void ShowProgress()
    {
        var granted = UserProfile.Instance.getPlayer().vipLv;
        var next = Vip.GetVipLevelData(granted + 1);
        progress.Find("CurrentLevel")!.Get<VipElement>()!.OnAwake(Vip.GetVipLevelData(granted));
        // At the top next is null: the panel is hidden, and OnAwake returns at once.
        MonoFun.FindSceneObjectAndSetActive(progress, "NextLevel", next != null)!.Get<VipElement>()!.OnAwake(next);
        var points = Utilities.ThousandSeparatorNumber(Vip.vipPoint);
        MonoFun.FindTextAndSetText(progress, "Slider/Text",
            next == null ? points : $"{points} / {Utilities.ThousandSeparatorNumber(next.MinPointsRequire)}");
        // Counts from zero, not from the current level's minimum: 1500 points of 2000 give 0.75.
        // The cast keeps the division from dropping the fraction.
        var share = next == null ? 1 : (float)Vip.vipPoint / next.MinPointsRequire;
        progress.Write("Slider/Percent", Utilities.ToPercentNumber_INT(share));
        var slider = progress.Get<Slider>("Slider")!;
        Tween.Run(0, share, 1.3f, value => slider.Value = value, ActionCurve.EaseOutCubic, owner: this);
        var multiple = Vip.GetCurrentVIPPointMultiple();
        // The booster's "Times" is already within multiple: at 3, the default 10 points for a new
        // level become 30.
        var (dollar, level) = (PackageAmounts.VipPoints(1) * multiple, Vip.AddVipPointOnLevelUp * multiple);
        MonoFun.FindButtonAndSetOnClick(progress, "BtnInfo", () => pointsTip.OnShowTipPanelMsg(
            FormattableString.Invariant($"You earn {dollar} points for each dollar, and {level} for each new level.")));
    }

    void ShowKickOff(bool runs)
    {
        MonoFun.FindSceneObjectAndSetActive(Node, "ContentPanel/BtnKickOff", runs);
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnKickOff", OpenRules);
        if (!runs || SharedPrefs.GetInt(KickOffRules) != 0) return;
        this.LeadOn(1, static () =>
        {
            // Set only when this step runs, so a visit that ends before it leaves the rules for
            // the next.
            SharedPrefs.SetInt(KickOffRules, 1);
            OpenRules();
        });

        static void OpenRules() => IDialogOpener.Current.Open(new(KickOffRules, null, AtOnce: true));
    }
}
