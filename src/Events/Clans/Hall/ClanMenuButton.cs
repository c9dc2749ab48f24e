/*
 * Each entry turns its tap into one action of the club's menu. Most go through the shared Open,
 * which folds the menu by message before it opens the dialog, so the entries need no reference to
 * the menu.
 */
using Events.Clans.Browse;
using Events.Clans.Founding;
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

/// <summary>An entry of the club's menu.</summary>
public abstract class ClanMenuButton : Component
{
    protected override void Created() => Node.OnTap("", OnClick);

    protected abstract void OnClick();

    protected static void CloseMenu() => Stage.Current.Bus.Send(BrixaClanSettingTipsPanel.OnCloseSettingTipsPanelMsg);

    /// <summary>
    /// The start action receives the dialog, for those that need data or a callback.
    /// </summary>
    protected static void Open<T>(Action<T>? start = null) where T : UIDialog
    {
        CloseMenu();
        Clan.Open(start);
    }
}

// The entries differ in a few lines each, so they stand side by side.

public sealed class BrixaClanBtnFAQ : ClanMenuButton
{
    protected override void OnClick() => Open<BrixaClanFAQDialog>();
}

public sealed class BrixaClanBtnRule : ClanMenuButton
{
    protected override void OnClick() => Open<BrixaClanRuleDialog>();
}

public sealed class BrixaClanBtnLeave : ClanMenuButton
{
    /// <summary>
    /// OnQuitBrixaClanClub is only handed over here. It runs after the player has accepted and the
    /// request has succeeded.
    /// </summary>
    protected override void OnClick() =>
        Open<BrixaClanQuitClubDialog>(static dialog => dialog.OnQuitClub(Clan.OnQuitBrixaClanClub));
}

public sealed class BrixaClanBtnSearch : ClanMenuButton
{
    /// <summary>
    /// Open runs in the callback, so the menu stays unfolded until the club list has come.
    /// </summary>
    protected override void OnClick() =>
        Clan.OnGetBrixaClanClubListResponse(static () => Open<BrixaClanMainDialog>());
}

/// <summary>Only the head has it.</summary>
public sealed class BrixaClanBtnEdit : ClanMenuButton
{
    protected override void Created()
    {
        base.Created();
        Listen(ClanMsg.MateRole, CheckRole);
        // Listen reacts only to later messages, so the first state is set by hand.
        CheckRole();
    }

    void CheckRole() => Node.ActiveSelf = Clan.IsPresident;

    protected override void OnClick()
    {
        // The role is checked again at the tap, in case it has changed since the entry was shown.
        if (Clan.IsPresident) Open<BrixaClanEditDialog>();
    }
}
