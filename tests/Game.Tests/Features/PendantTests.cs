/*
 * Drives pendants, sliding side panels, buff badges and a walking piece on a bare stage, and
 * checks what each shows after a given time. The pendant tests hand entries to PendantManager
 * through Add, read a slot's order with Shown and take items away with Remove. Nothing moves until
 * the stage is advanced, so each expectation belongs to the time that has passed before it.
 */
using Engine.Objects;
using Game.Account;
using Game.Actions;
using Game.Core;
using Game.Data;
using Game.Features.Entry;
using Game.Features.Pieces;
using Game.Features;
using Game.UI;
using Spare.Machines;

namespace Game.Tests.Features;

public class PendantTests : GameFixture
{
    static void Add(params string[] types) => PendantManager.Instance.AddIndieGamePendantList(
        [.. types.Select(type => new Dict { ["PendantType"] = type, ["Prefab"] = "MachineEvent" })], "Bundle",
        entry => Stage.Current.Bus.Send(LiveFeature.RefreshLevelUpQueryIndieGameMsg, PendantManager.TypeOf(entry)));

    /// <summary>
    /// Joins the last character of each slot type in tree order, so LobbyBottom2 followed by
    /// LobbyBottom4 reads "24".
    /// </summary>
    static string Shown(Node slot) =>
        string.Concat(slot.GetAllBelow<PendantItem>().Select(item => item.PendantSlotType[^1]));

    static float Left(Node node) => node.ToWorld(node.Corner).X;

    static void Remove(Node slot, string ends)
    {
        // The list is made before the first item goes, as destroying items while walking the tree
        // could upset the walk.
        foreach (var item in slot.GetAllBelow<PendantItem>().Where(item => ends.Contains(item.PendantSlotType[^1]))
            .ToList()) item.DestroyPendant();
        // Half a second lets the remaining items settle before a test looks at them.
        Stage.Current.Advance(0.5);
    }

    [Fact]
    public void The_strip_shows_the_first_in_order_takes_in_new_ones_and_closes_its_gaps()
    {
        Add("LobbyBottom6", "LobbyBottom4", "LobbyBottom2", "MachineLeftButton1");
        var strip = new Node();
        for (var i = 1; i <= 3; i++) strip.Add($"Item{i}");
        strip.Add<LobbyBottomPendantSlot>();
        Stage.Root.Add(strip);
        // Three places for three matching types, sorted by number and not by arrival; the
        // MachineLeftButton1 belongs to another slot.
        Assert.Equal("246", Shown(strip));
        Add("LobbyBottom3", "LobbyBottom4");
        // The second 4 adds nothing, and 3 pushes 6 out of the last of the three places.
        Assert.Equal("234", Shown(strip));
        Remove(strip, "23");
        // 6 was only waiting: with 2 and 3 gone it comes back behind 4.
        Assert.Equal("46", Shown(strip));
        // The first item must hang under the first place, else the gap was left open.
        Assert.Equal("Item1", strip.GetBelow<PendantItem>()!.Node.Parent!.Name);
    }

    [Fact]
    public void The_column_beside_the_reels_grows_to_four_and_puts_the_buttons_of_side_panels_behind_the_third()
    {
        Add("MachineLeftButton4", "MachineLeftButton2", "MachineLeftButton1", "MachineLeftButton3",
            "LayoutMidMachine_LeftButton9");
        var rail = Templates.Load("EventRail")!;
        rail.Add<LayoutMiddleMachineLeftButtonPanel>();
        Stage.Root.Add(rail);
        var full = rail.Size.Y;
        // Arrival order was 4 2 1 3 9. The side panel's 9 goes behind the third, and five entries
        // are more than four, so the arrow shows.
        Assert.Equal(("12394", true), (Shown(rail), rail.Find("BtnBottom")!.ActiveSelf));
        // The words on the bars stay readable beside the arrow.
        Stage.Advance(0.1);
        var arrow = Left(rail.Find("BtnBottom")!);
        Assert.All(rail.GetAllBelow<PendantItem>(), item =>
            Assert.True(Left(item.Node.Find("Slider")!) + item.Node.Find("Slider")!.Size.X <= arrow));
        Remove(rail, "12");
        // Three are left, so the arrow goes and the column is 84 lower than when full.
        Assert.Equal(("349", false, full - 84), (Shown(rail), rail.Find("BtnBottom")!.ActiveSelf, rail.Size.Y));
    }

    [Fact]
    public void One_side_panel_shows_at_a_time()
    {
        var panels = "abc".Select(name => Stage.Root.Add(name.ToString()).Add<SlotCollectPanelBase>()).ToList();
        foreach (var panel in panels) panel.OnSetPendantItemAniMsg(panel == panels[0] ? "idle" : "hide");
        panels[1].TakeTurn();
        Stage.Advance(0.3);
        // b takes the turn from a, while c, which had no part in it, keeps its trigger.
        Assert.Equal(["out", "in", "hide"], panels.Select(panel => panel.currentAniTrigger));
        // One spin may bring news for two of them.
        panels[2].TakeTurn();
        panels[0].TakeTurn();
        Stage.Advance(0.3);
        // Both ask before time moves on, and the last one wins: a comes in for b, and c stays
        // hidden.
        Assert.Equal(["in", "out", "hide"], panels.Select(panel => panel.currentAniTrigger));
    }

    [Fact]
    public void A_boosters_badge_follows_an_extension_and_tells_of_the_end_once()
    {
        var ends = 0;
        Stage.Bus.Listen<BuffItem>(BuffItem.BuffEndMsg, _ => ends++);
        var badge = new Node();
        var text = badge.Add("Text").Add<Engine.Graphics.Label>();
        badge.Add<IndieGameBuffPanel1>().buff = "Luck";
        Stage.Root.Add(badge);
        // Luck is set twice, so the end after 4 seconds replaces the one after 2. Other ends after
        // 1 second and must not be counted.
        foreach (var (key, seconds) in new[] { ("Other", 1), ("Luck", 2), ("Luck", 4) })
            Account.BuffDataManager.Instance.RefreshBuff(
                Parse($"{{'buff': {{'{key}': {{'Type': '{key}', 'EndTime': {Now + seconds * 1000}}}}}}}"));
        Stage.Advance(2.5);
        // 1.5 of the 4 seconds are left, shown rounded down; the first end, at 2 seconds, has
        // passed without a message.
        Assert.Equal(("00:01", 0), (text.Text, ends));
        Stage.Advance(4);
        Assert.Equal(("00:00:00", 1), (text.Text, ends));
    }

    [Theory]
    [InlineData(3, 3, true, "4 0 1")]
    [InlineData(3, 3, false, "4")]
    [InlineData(1, -3, true, "0 4 3")]
    [InlineData(2, 0, false, "")]
    public void A_piece_walks_cell_by_cell(int from, int steps, bool round, string expected)
    {
        var cells = Enumerable.Range(0, 5).Select(_ => Stage.Root.Add("Cell")).ToList();
        // Cells 100 apart have distinct positions, so the check at each landing tells which cell
        // the piece stands on.
        foreach (var (i, cell) in cells.Index()) cell.LocalPosition = new(100 * i, 10);
        var piece = Stage.Root.Add("Piece").Add(new VirtualPlayer { stepSound = "" });
        var landed = new List<int>();
        // Way turns start and steps into the cells to visit, without the start itself. From 3 with
        // 3 steps among 5 cells a round way wraps to 4 0 1, and an open one stops at 4.
        Stage.Routines.Start(piece.Walk(cells, VirtualPlayer.Way(from, steps, cells.Count, round), cell =>
        {
            Assert.Equal(cells[cell].LocalPosition, piece.Node.LocalPosition);
            landed.Add(cell);
            return null;
        }));
        Stage.Advance(2);
        Assert.Equal((expected, false), (string.Join(' ', landed), piece.IsWalking));
        Assert.Empty(Errors);
    }
}
