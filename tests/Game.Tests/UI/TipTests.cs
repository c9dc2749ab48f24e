/*
 * Checks how tips share the screen: TipsPanelManager opens one tip of its channel at a time and
 * picks the next by priority, while TipPanel and NormalTipPanel open and close on their own. Each
 * test gets a fresh stage with one manager, makes tips with Tip, moves the clock by hand and reads
 * from Open which of them are showing.
 */
using Engine.Controls;
using Engine.Objects;
using Game.UI;
using Game.UI.Tips;
using Spare.Dialogs;

namespace Game.Tests.UI;

public sealed class TipTests : IDisposable
{
    const ETipPanelChannel Channel = ETipPanelChannel.ETipPanelChannel_Mission;

    readonly Stage _stage = new(seed: 1);
    /// <summary>
    /// Holds the tips in the order in which they were made; Open looks through this list, so a tip
    /// made without Tip would not show up in it.
    /// </summary>
    readonly List<AniTipPanel> _tips = [];

    public TipTests() => Manager = _stage.Root.Add(new Node("Tips"))
        .Add(new TipsPanelManager { myChannelIndex = Channel });

    TipsPanelManager Manager { get; }

    /// <summary>
    /// The node is named after the priority, which lets the tests compare Open with plain numbers.
    /// The channel must be the manager's own, or it would not be this manager that handles the tip.
    /// </summary>
    AniTipPanel Tip(int priority, float duration = 2) => _tips.Also(_stage.Root.Add($"{priority}").Add(
        new AniTipPanel { Priority = priority, Duration = duration, eETipPanelChannel = Channel }));

    string Open => string.Join(' ', _tips.Where(t => t.open).Select(t => t.Node.Name));

    /// <summary>What is open after each half second.</summary>
    string Watch(int halves) => string.Join(", ", Enumerable.Range(0, halves).Select(_ =>
    {
        _stage.Advance(0.5);
        return Open;
    }));

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void The_most_important_of_those_that_wait_comes_next()
    {
        foreach (var priority in new[] { 9, 1, 5, 3 }) Tip(priority, duration: 0.9f).ShowAniTipsPane();
        Assert.Equal("9", Open);
        // Each tip lasts 0.9 s and needs a moment to close, so the second look finds none. 9
        // opened at once because nothing was showing; then come 5, 3 and 1, although 1 was asked
        // for before them.
        Assert.Equal("9, , 5, 5, , 3, 3, , 1, 1, ", Watch(11));
    }

    /// <summary>
    /// The open tip has priority 4. An inserted tip replaces it at 4 but not at 3, a 9 that does
    /// not insert has to wait, and NextClose lets even a 1 in.
    /// </summary>
    [Theory]
    [InlineData(4, true, false, "new")]
    [InlineData(3, true, false, "4")]
    [InlineData(9, false, false, "4")]
    [InlineData(1, true, true, "new")]
    public void One_that_is_as_important_cuts_the_present_tip_short(int priority, bool inserts, bool nextClose,
        string expected)
    {
        Tip(4, duration: 5).ShowAniTipsPane();
        var tip = Tip(priority);
        tip.Node.Name = "new";
        _stage.Bus.Send(TipsPanelManager.ShowTipPanelMsg, Channel,
            new PopupWindowData { popupWindow = tip, Priority = priority, IsInsert = inserts, NextClose = nextClose });
        _stage.Advance(0.6);
        Assert.Equal(expected, Open);
    }

    [Fact]
    public void Tips_that_go_with_their_screen_hold_up_nobody()
    {
        var first = Tip(9);
        first.ShowAniTipsPane();
        Tip(5).ShowAniTipsPane();
        Tip(1).ShowAniTipsPane();
        // The open tip vanishes without closing, so nothing reports its end; the manager has to
        // notice that by itself within one step.
        first.Node.Destroy();
        _stage.Step();
        Assert.Equal("5", Open);
        Assert.Equal("5, 5, 5, , 1", Watch(5));
    }

    [Fact]
    public void A_swept_tip_that_ends_late_closes_no_other()
    {
        Manager.myChannelIndex = ETipPanelChannel.ETipPanelChannel_TopRight;
        foreach (var tip in new[] { Tip(1, duration: 1), Tip(2, duration: 3) })
        {
            // Tip has given both the Mission channel, so they are moved to the one the manager now
            // listens to.
            tip.eETipPanelChannel = Manager.myChannelIndex;
            tip.ShowAniTipsPane();
            // The message sweeps the first tip away before the second is shown. The first one's
            // second runs out within the 1.5 s below, while the other is still open.
            if (tip.Priority == 1) _stage.Bus.Send("LevelUpMag");
        }
        _stage.Advance(1.5);
        Assert.Equal("2", Open);
        Assert.Single(Manager.Waiting);
    }

    [Fact]
    public void The_second_click_of_two_leaves_open_what_the_first_has_opened()
    {
        var (star, page) = (_stage.Root.Add("Star"), _stage.Root.Add("Page"));
        var (tip, isOpen) = (star.Add("Tip").Add<TipPanel>(), false);
        var buttons = new[] { star.Add<Button>(), page.Add<Button>() };
        star.OnTap("", () => star.ToggleTip("Tip"));
        page.OnCalmTap("", () => isOpen = !isOpen);
        // The pauses come before the clicks, which thus fall at 0, 0.35 and 1.35 s. The second is
        // too close to the first to close anything; the third closes both.
        Assert.Equal([(true, true), (true, true), (false, false)], new[] { 0, 0.35, 1 }.Select(pause =>
        {
            _stage.Advance(pause);
            foreach (var button in buttons) button.Click();
            return (tip.open, isOpen);
        }));
    }

    [Fact]
    public void A_tip_of_its_own_opens_again_after_a_tap_only_if_it_should()
    {
        foreach (var again in new[] { false, true })
        {
            var tip = _stage.Root.Add("own").Add(new NormalTipPanel { OpenDuration = 1, IsNeedCloseEndToOpen = again });
            tip.OpenTipPanel();
            // A second call while the panel is open starts to close it. IsNeedCloseEndToOpen
            // decides whether it opens once more when that is done.
            tip.OpenTipPanel();
            Assert.True(tip is { mIsOpen: false, mIsCloseing: true });
            _stage.Advance(0.6);
            Assert.Equal(again, tip.mIsOpen);
            _stage.Advance(3);
            Assert.False(tip.mIsOpen);
        }
    }
}

static class ListExtensions
{
    /// <summary>
    /// Returns the item it has added, so that Tip can stay a single expression.
    /// </summary>
    public static T Also<T>(this List<T> list, T item)
    {
        list.Add(item);
        return item;
    }
}
