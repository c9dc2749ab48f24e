/*
 * Opens on the weekly board and fetches the others when their tabs are first tapped, through
 * TrophyManager.Fetch. The reply fills the tab's own panel, even if another tab is open by then.
 * Medals take no fetch here: their panel is loaded at the start, and its tab shows only if that
 * succeeded.
 */
using System.Globalization;
using Events.Contests;
using Game.Lobby;
using Game.Slots.Data;

namespace Events.Tournaments;

/// <summary>
/// The open machine's biggest wins: of the week, of all time, and the player's own. Each is fetched once.
/// </summary>
public sealed class TrophySlotMainDialog : UIDialog
{
    const string Medal = "Medal";
    static readonly string[] Tabs = ["Weekly", "World", "Personal"];

    /// <summary>
    /// Tabs whose board is loading or loaded. A failed one is taken out again, so that the next tap
    /// on it retries.
    /// </summary>
    readonly HashSet<string> _asked = [];

    public override void InitUI()
    {
        base.InitUI();
        Listen("CloseTrophySlotMainDialogMsg", Close);
        Node.Get<MachineCardArt>("ContentPanel/Card")!.Show(MachineArt.Of(SlotServices.Current.RunningMachine));
        foreach (var tab in Tabs) Node.OnTap($"ContentPanel/Tab{tab}", () => Open(tab));
        Node.Switch("ContentPanel/TabMedal", Node.Get<TrophyLeaderboardMedalPanel>("ContentPanel/MedalPanel")!.Load());
        Node.OnTap("ContentPanel/TabMedal", () => Places.ShowTab(Node, Medal, [.. Tabs, Medal]));
        Open(Tabs[0]);
    }

    void Open(string tab)
    {
        Places.ShowTab(Node, tab, [.. Tabs, Medal]);
        if (!_asked.Add(tab)) return;
        TrophyManager.Fetch(tab.ToLowerInvariant(), board =>
        {
            if (Destroyed) return;
            var panel = Node.Find($"ContentPanel/{tab}Panel")!;
            panel.Write("Empty", board == null ? "The board can't be shown now."
                : board.Count == 0 ? "Your best wins will stand here." : "");
            if (board == null) _asked.Remove(tab);
            else Show(panel, board, tab == Tabs[^1]);
        });
    }

    static void Show(Node panel, List<TrophyLeaderboard> board, bool personal)
    {
        panel.Get<ListView>("LoopListView")!.Fill(board.Count, (list, index) =>
        {
            var row = list.NewRow("LeaderboardItem");
            // On the personal board the highlight is left out, as it would tell no row from
            // another.
            row.Node.Get<Image>()!.Style = board[index].Who.IsOwn && !personal ? "rowOwn" : "rowStay";
            Fill(row.Node, board[index]);
            return row;
        });
        panel.Switch("PersonalItem", !personal);
        // A player who isn't on the board gets an unranked entry, whose rank 0 makes Fill write
        // "NO RANK" and leave the bet empty.
        Fill(panel.Find("PersonalItem")!, board.Find(static win => win.Who.IsOwn) ?? new(Standing.Unranked, 0, 0, 0));
    }

    static void Fill(Node row, TrophyLeaderboard win)
    {
        StandingUI.Show(row, win.Who);
        var ranked = win.Who.Rank != 0;
        if (!ranked) row.Write("Score", "NO RANK");
        // The multiplier keeps two decimals at most and drops trailing zeros: 2.50 reads "2.5".
        row.Write("BetText", !ranked ? ""
            : string.Create(CultureInfo.InvariantCulture, $"{win.Bet.Grouped()} BET X {win.Multiplier:0.##}"));
        row.Write("TimeText", win.Time == 0 ? ""
            : SystemTime.OnTheWall(TimeUtils.ToDateTimeFromMillTimeStamp(win.Time))
                .ToString("MMM dd yyyy", CultureInfo.InvariantCulture));
    }
}
