/*
 * Draws the standings as a list with two extra rows for the promotion and demotion lines. Show
 * builds the rows and notes the player's place, Fill dresses a row in the list or a pinned copy,
 * and LateUpdate shows a copy when the player's own row is out of view. _shown ties each row node
 * to the user it shows now, and ShowTip looks up the prize through it.
 */
using Engine.Animation;
using Events.Contests;
using Game.Profile;

namespace Events.Leagues;

/// <summary>
/// The standings with their lines of promotion and demotion. The player's row stays at the edge behind which it lies.
/// </summary>
public sealed class BrixaLeaguesLeaguePanel : Component
{
    /// <summary>
    /// Their ranks are below 0, by which the list knows not to fill them as users.
    /// </summary>
    static readonly Standing Promotion = new(-1, "1", "", "", "", 0), Demotion = new(-2, "2", "", "", "", 0);

    [Child("List")] ListView list = null!;
    [Child("Head")] Node mStickeyHeadItem = null!;
    [Child("Bottom")] Node mStickeyBottomItem = null!;
    [Child("BoxTipPanel")] Node? tip = null;
    readonly Dictionary<Node, Standing> _shown = [];
    List<Standing> _rows = [];
    bool _promotes, _demotes;
    int _own = -1;

    static BrixaLeaguesManager League => BrixaLeaguesManager.Instance;

    /// <summary>
    /// The first award goes in as band.Coins, so Skip(1) keeps it out of the others.
    /// </summary>
    public static void ShowPrize(Node row, BrixaLeaguesAward band) =>
        StandingUI.Show(row, new RankPrize(band.MinRank, band.MaxRank, 1, [.. band.Awards.Skip(1)]), band.Coins);

    /// <param name="level">The division: nobody rises from the highest or falls from the lowest.</param>
    /// <param name="climb">Seconds in which the list runs up from its end to the player.</param>
    public void Show(List<Standing> users, int level, float climb = 0)
    {
        (_rows, _promotes, _demotes) = ([.. users], level < League.mDivisions.Count, level > 1);
        // Neither a missing rank (-1) nor the first row (0) gets a line. This goes in before
        // Promotion, whose place is a plain index: a line further down doesn't shift it.
        if (_demotes && _rows.FindIndex(static user => user.Rank == League.DemoteRank) is > 0 and var last)
            _rows.Insert(last, Demotion);
        // With a PromoteRank of 10 the line takes index 10, right behind the tenth row. It is left
        // out if nobody is below it.
        if (_promotes && League.PromoteRank < users.Count) _rows.Insert(League.PromoteRank, Promotion);
        // Searched after both lines are in, since they move the player's index.
        _own = _rows.FindIndex(static user => user.IsOwn);
        list.Fill(_rows.Count, (view, index) =>
        {
            var user = _rows[index];
            var row = view.NewRow(user == Promotion ? "PromotionUp" : user == Demotion
                ? "PromotionDown" : "LeagueItem");
            if (user.Rank > 0) Fill(row.Node, user);
            return row;
        });
        list.Scrolled.Add(_ => tip?.ActiveSelf = false);
        if (_own < 0) return;
        Fill(mStickeyHeadItem, _rows[_own]);
        Fill(mStickeyBottomItem, _rows[_own]);
        var place = Math.Max(0, _own - 3);
        if (climb == 0) list.JumpTo(place);
        else Tween.Run((float)_rows.Count - 1, place, climb, at =>
        {
            // The whole part picks the row and the fraction adds an offset: 12.5 gives row 12 and
            // 30.5. The tween may outlast the panel.
            if (!Destroyed) list.JumpTo((int)at, at % 1 * 61);
        });
    }

    protected override void LateUpdate()
    {
        // Where the player's row starts, measured from the top of the view. In a view of 400 with
        // a bottom copy of 60, that copy shows from beyond 341. Without an own row, 0 keeps the
        // head hidden.
        var place = _own < 0 ? 0 : list.PlaceOf(_own) - list.Offset;
        mStickeyHeadItem.ActiveSelf = place < -1;
        mStickeyBottomItem.ActiveSelf = place > list.Node.Size.Y - mStickeyBottomItem.Size.Y + 1;
    }

    void Fill(Node row, Standing user)
    {
        // A node may be filled again, and a second handler would toggle the tip twice for one tap.
        if (!_shown.ContainsKey(row)) row.OnCalmTap("BtnBox", () => ShowTip(row));
        _shown[row] = user;
        row.Get<Image>()!.Style = user.IsOwn ? "rowOwn" : _promotes && user.Rank <= League.PromoteRank ? "rowUp"
            : _demotes && user.Rank >= League.DemoteRank ? "rowDown" : "rowStay";
        // Someone else with the player's name appears by Uid, so that the two rows can be told
        // apart.
        var twin = !user.IsOwn && user.Name == PersonalDetailManager.GetPlayerName();
        StandingUI.Show(row, twin ? user with { Name = user.Uid } : user, League.AwardOf(user.Rank) != null);
    }

    void ShowTip(Node row)
    {
        if (tip == null || League.AwardOf(_shown[row].Rank) is not { } band) return;
        // Rolling on, it would close the tip at once.
        list.Velocity = default;
        var y = row.WorldPosition.Y;
        // A tap at the height of the open tip closes it; one on another row moves it there.
        tip.ActiveSelf = !tip.ActiveSelf || Math.Abs(tip.WorldPosition.Y - y) > 1;
        tip.WorldPosition = tip.WorldPosition with { Y = y };
        ShowPrize(tip, band);
    }
}
