/*
 * Adds a drawer to the plain member row, with buttons that open the appoint and remove dialogs.
 * SetItemData binds the row to a mate, and the handlers made in Created work on whichever mate is
 * bound.
 */
using Events.Clans.Browse;
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

/// <summary>A club mate. The head's tap opens a drawer to appoint or remove them.</summary>
public sealed class BrixaClanMateItem : BrixaClanDetailsMateItem
{
    /// <summary>
    /// An empty mate, so that a message arriving before SetItemData finds no null.
    /// </summary>
    BrixaClanMate mBrixaClanMate = new();
    bool IsSetting;

    bool IsOwn => mBrixaClanMate.uid == AccountManager.Instance.uid;

    protected override void Created()
    {
        base.Created();
        Node.OnCalmTap("", () => SetDrawer(!IsSetting));
        // The field is read when the dialog opens, so a row bound anew acts on the mate it shows
        // now.
        Node.OnTap("SettingPanel/BtnAppoint", () =>
            Clan.Open<BrixaClanAppointDialog>(d => d.OnAppointMembersResponse(mBrixaClanMate)));
        Node.OnTap("SettingPanel/BtnRemove", () =>
            Clan.Open<BrixaClanRemoveDialog>(d => d.OnRemoveMembersResponse(mBrixaClanMate)));
        Listen(ClanMsg.Likes, RefreshLikeNum);
    }

    public override void SetItemData(BrixaClanMate mate)
    {
        base.SetItemData(mBrixaClanMate = mate);
        Node.Get<Image>("BG")!.Style = IsOwn ? "clanRowOwn" : "clanRow";
        // Only the president can open a drawer, and not on their own row.
        Get<Button>()!.Enabled = !IsOwn && Clan.IsPresident;
        // A row bound anew may still be open from its former mate.
        SetDrawer(false);
    }

    void RefreshLikeNum() => Node.Write("NormalPanel/Good/Text", (long)mBrixaClanMate.likeNum);

    void SetDrawer(bool open) => PlayAnimation((IsSetting = open) ? "in" : "hide");
}
