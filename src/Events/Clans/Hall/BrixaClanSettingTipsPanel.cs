using Events.Clans.Browse;
using Events.Clans.Founding;
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

/// <summary>The club's menu: questions, rules, other clubs, editing and leaving.</summary>
public sealed class BrixaClanSettingTipsPanel : PlayAnimatorMono
{
    public const string OnCloseSettingTipsPanelMsg = "OnCloseSettingTipsPanelMsg";

    protected override void Created()
    {
        base.Created();
        Node.OnTap("BtnInfo", () => PlayAnimation("in"));
        Node.OnTap("BlackMask", Fold);
        Listen(OnCloseSettingTipsPanelMsg, Fold);
        Entry("BtnFAQ", static () => Clan.Open<BrixaClanFAQDialog>());
        Entry("BtnRule", static () => Clan.Open<BrixaClanRuleDialog>());
        Entry("BtnLeave", static () => Clan.Open<BrixaClanQuitClubDialog>(static d => d.OnQuitClub(Clan.OnQuitBrixaClanClub)));
        Entry("BtnEdit", static () =>
        {
            if (Clan.IsPresident) Clan.Open<BrixaClanEditDialog>();
        });
        Node.OnTap("Menu/BtnSearch", Browse);
        Listen(ClanMsg.MateRole, ShowEdit);
        ShowEdit();
    }

    void Entry(string button, Action open) => Node.OnTap("Menu/" + button, () =>
    {
        Stage.Bus.Send(OnCloseSettingTipsPanelMsg);
        open();
    });

    static void Browse()
    {
        if (ShowingUIDialog.IsShowing) return;
        Clan.OnGetBrixaClanClubListResponse(static () =>
        {
            Stage.Current.Bus.Send(OnCloseSettingTipsPanelMsg);
            Clan.Open<BrixaClanMainDialog>();
        });
    }

    void Fold() => PlayAnimation("out");

    void ShowEdit() => Node.Switch("Menu/BtnEdit", Clan.IsPresident);
}
