/*
 * Redraws the banner through the inherited OnInitClubPanel when the club or its members change,
 * and plays the card's folding. It also copies the club's ID and confirms that on the button for
 * two seconds.
 */
using Engine.Input;
using Events.Clans.Browse;
using static Events.Clans.ClanViews;

namespace Events.Clans.Hall;

/// <summary>The banner of the player's club, whose card folds out.</summary>
public sealed class BrixaClanClubMainPanel : BrixaClanClubDetailPanel
{
    public const string OnRefreshClubMainPanelMsg = "OnRefreshClubMainPanelMsg";
    const string Copy = "ShowPanel/ClubIDPanel/BtnCopy";

    /// <summary>
    /// The pending change of the label back to COPY.
    /// </summary>
    Motion? _copied;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("HidePanel/BtnDown", () => PlayAnimation("in"));
        Node.OnTap("ShowPanel/BtnUp", () => PlayAnimation("hide"));
        Node.OnTap("ShowPanel/BlackMask", () => PlayAnimation("hide"));
        Node.OnTap(Copy, () =>
        {
            InputService.Of(Stage).Clipboard.Text = Clan.mBrixaClanClub.id;
            Node.Write(Copy + "/Text", "COPIED");
            // Without this, a second tap at 1.5 seconds would lose its COPIED at 2 seconds, by the
            // first tap's timer, instead of at 3.5.
            _copied?.Kill();
            _copied = this.After(2, () => Node.Write(Copy + "/Text", "COPY"));
        });
        foreach (var change in new[] { OnRefreshClubMainPanelMsg, ClanMsg.Members, ClanMsg.MemberRemoved })
            Listen(change, Draw);
        Draw();
    }

    void Draw() => OnInitClubPanel(Clan.mBrixaClanClub);
}
