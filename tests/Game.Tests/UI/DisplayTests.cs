/*
 * Tries the widgets that show a value or choose what is seen: countdowns, numbers made of
 * pictures, bars, tabs, carousels and fades. Each test builds a few nodes on the fixture's stage,
 * calls the widget and lets simulated time pass before it looks. Small local functions put the
 * state of several nodes into one string, so that a single comparison covers them together. Many
 * checks fall in the middle of a movement, where an interrupted change has to give way to the
 * newest one without leaving anything half done.
 */
using System.Globalization;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;
using Engine.Screens;
using Game.Core;
using Game.UI;
using Game.UI.Bars;
using Game.UI.Displays;
using Game.UI.Effects;
using Game.UI.Lists;
using Game.UI.Tabs;
using Spare.Displays;
using Spare.Lists;
using Spare.Tabs;

namespace Game.Tests.UI;

public class DisplayTests : GameFixture
{
    [Fact]
    public void A_countdown_rests_while_hidden_and_tells_its_end_once()
    {
        var label = Stage.Root.Add("Time").Add<Label>();
        var ends = 0;
        // The label is found by its path, with a slash at the end allowed, and is written at once:
        // 62 seconds give 01:02.
        var countdown = CountdownText.Start(Stage.Root, "Time/", ServerTime.Now.AddSeconds(62), () => ends++,
            "LEFT: {0}", TimeForm.Days)!;
        Assert.Equal("LEFT: 01:02", label.Text);
        Stage.Advance(2);
        Assert.Equal("LEFT: 01:00", label.Text);
        label.Node.ActiveSelf = false;
        // The clock passes the end while the label is hidden, and nothing is told. The end is
        // noticed after the label is shown again, so the text for it can still be set in between.
        Stage.Clock.Skip(TimeSpan.FromMinutes(2));
        Stage.Advance(1);
        Assert.Equal(0, ends);
        countdown.over = "OVER";
        label.Node.ActiveSelf = true;
        Stage.Advance(1);
        Assert.Equal((1, "OVER", false), (ends, label.Text, countdown.Counting));
        Assert.Null(CountdownText.Start(Stage.Root, "Missing", ServerTime.Now));
    }

    /// <summary>
    /// A digit is as wide as the panel is high, 100 of 500 or 0.2, and the comma has half of that.
    /// "1,234" so takes 4 x 0.2 + 0.1 = 0.9. The 0.1 left over lies in front with RIGHT and is
    /// halved with MIDDLE. A character without a picture takes 0.04: from 0.2 to 0.24.
    /// </summary>
    [Theory]
    [InlineData(NumberPanel.LayoutType.MIDDLE, "1,234", "0.05 0.25 0.35 0.55 0.75")]
    [InlineData(NumberPanel.LayoutType.RIGHT, "1,234", "0.1 0.3 0.4 0.6 0.8")]
    [InlineData(NumberPanel.LayoutType.LEFT, "4?4", "0 0.2 0.24")]
    public void A_text_of_pictures_lies_where_its_layout_says(NumberPanel.LayoutType layout, string text, string lefts)
    {
        var node = Stage.Root.Add("Number");
        node.Size = new(500, 100);
        var panel = node.Add<NumberPanel>();
        panel.NumberImage = Stage.Root.Add("Glyph");
        panel.NumberImage.Add<Image>();
        // An item is the character, its picture and, if given, its width as a share of the height.
        // The invariant culture keeps 0.5 readable where a comma is the decimal sign.
        panel.sprites = [.. "1 one;2 two;3 three;4 four;, comma 0.5".Split(';')
            .Select(static item => NumberPanel.SpriteItem.Parse(item, CultureInfo.InvariantCulture))];
        panel.MLayoutType = layout;
        // Lays out another text first, so that glyphs left over from it would show up in the
        // comparison.
        panel.RelayoutPanel("old");
        panel.RelayoutPanel(text);
        Assert.Equal(lefts, string.Join(' ', node.Children.Select(static glyph =>
            Math.Round(glyph.AnchorMin.X, 3).ToString(CultureInfo.InvariantCulture))));
        // The unknown character keeps its place as an invisible image, with an alpha of 0.
        Assert.Equal((1f, "four", text.Contains('?') ? 0 : 1), (node.Children[^1].AnchorMax.Y,
            node.Children[^1].Get<Image>()!.Picture, node.Children[1].Get<Image>()!.Alpha));
        panel.RelayoutPanel("");
        Assert.Empty(node.Children);
    }

    [Fact]
    public void A_bar_moves_to_its_newest_value()
    {
        var node = Stage.Root.Add("Bar");
        node.Add<Slider>();
        var bar = node.Add<SliderSmoothMgr>();
        var log = new List<string>();
        bar.SetValueSmooth(0.5f, null, () => log.Add("never"));
        Stage.Advance(0.2);
        // Replaces a move under way, whose callback is then dropped. The goal of 1.7 lies past the
        // end of the bar, which stops at 1 and also tells that it is full.
        bar.SetValueSmooth(1.7f, null, () => log.Add("end"), () => log.Add("full"));
        Stage.Advance(0.3);
        Assert.InRange(bar.GetTgtValue(), 0.4f, 0.99f);
        // Asking for the goal that the bar is already heading to joins the move: both ends are
        // told, then the full bar. Once it stands there, the same call answers at once.
        bar.SetValueSmooth(1, null, () => log.Add("also"));
        Stage.Advance(0.8);
        Assert.Equal((1f, "end also full"), (bar.GetTgtValue(), string.Join(' ', log)));
        bar.SetValueSmooth(1, null, () => log.Add("now"));
        Assert.Equal("now", log[^1]);
        bar.AddValueSmooth(-0.25f);
        Stage.Advance(0.3);
        Assert.Equal(0.75f, bar.GetTgtValue());
    }

    [Fact]
    public void Of_a_group_of_tabs_one_shows_its_panel()
    {
        var panels = new Node[3];
        for (var i = 0; i < 3; i++)
        {
            panels[i] = Stage.Root.Add($"Panel{i}");
            var tab = ScreenLibrary.Of(Stage).Build("TabButton")!;
            tab.Name = $"Tab{i}";
            // The tabs are 250 apart and 232 wide, so they don't overlap and a click meets one of
            // them.
            tab.Box(i * 250, 10, 232, 52);
            tab.Add(new CommonButtonNode { myMessageType = (CommonBtnMessageType)i, targetPanel = panels[i] });
            Stage.Root.Add(tab);
        }
        InputService.Of(Stage).Click("Tab1");
        Assert.Equal("off on off", State());
        // The message opens the tab whose type it carries, just as a click does. Here that is the
        // first, whose type was cast from 0.
        Stage.Bus.Send("OnCommonBtnPressMsg", CommonBtnMessageType.BrixaClanCreateClub);
        Assert.Equal("on off off", State());

        string State()
        {
            Stage.Advance(0.2);
            // A panel and the lit part of its tab must agree. "torn" appears where one has changed
            // without the other.
            return string.Join(' ', panels.Select((p, i) =>
                p.ActiveSelf == Stage.Root.Find($"Tab{i}/On")!.ActiveSelf ? p.ActiveSelf ? "on" : "off" : "torn"));
        }
    }

    [Fact]
    public void A_panel_is_built_when_its_tab_is_first_opened_and_stays_awake()
    {
        var template = new Node("Template");
        template.Add<Label>();
        Stage.Root.Add(template);
        var manager = new CommonTableUIMgr { mDefaultTableIndex = 1 };
        for (var i = 0; i < 2; i++)
        {
            manager.mCommonTableBasePanelList.Add(Stage.Root.Add($"Panel{i}")
                .Add(new CommonTableBasePanel { mIndex = i, mPrefabObj = template }));
            manager.mCommonTableSwitchButtonList.Add(Stage.Root.Add($"Tab{i}")
                .Add(new CommonTableSwitchButton { mIndex = i }));
        }
        // Joins the stage last, when its lists are filled and the default index 1 has a panel to
        // open.
        Stage.Root.Add("Manager").Add(manager);
        Stage.Advance(0.2);
        Assert.Equal("0:0 1:1", Panels());
        manager.SwitchTableUI(0);
        manager.SwitchTableUI(1);
        manager.SwitchTableUI(7);
        Stage.Advance(0.2);
        // Each pair is the number of children and the alpha. Panel 0 was built on its first visit
        // and is now only transparent, panel 1 wasn't built twice, and the index 7 without a panel
        // changed nothing.
        Assert.Equal("1:0 1:1", Panels());
        Assert.False(template.ActiveSelf);

        string Panels() => string.Join(' ',
            manager.mCommonTableBasePanelList.Select(static p => $"{p.Node.Children.Count}:{p.Get<Group>()!.Alpha}"));
    }

    [Fact]
    public void A_carousel_goes_round_by_itself_unless_there_is_a_single_card()
    {
        var list = Support.Samples.SampleScreens.Open().Build("SpareLists")!.Find("Circle/Cards")!;
        list.SetParent(Stage.Root, keepPlace: false);
        var cards = list.Get<CircleScrollPanel>()!;
        cards.Fill(2, static (view, _) => view.NewRow("Card"));
        var seen = new List<int>();
        Stage.Advance(1);
        // Waits one pause after each look, so that every turn is seen once. With two cards the
        // index goes back to 0 after 1.
        for (var i = 0; i < 4; i++, Stage.Advance(cards.pauseTime)) seen.Add(cards.index);
        Assert.Equal([0, 1, 0, 1], seen);
        cards.Fill(1, static (view, _) => view.NewRow("Card"));
        // Time enough for several turns, yet a single card stays where it is and isn't doubled to
        // fill the round.
        Stage.Advance(8);
        Assert.Equal((0, 1), (cards.index, list.Get<ListView>()!.Rows.Count));
    }

    [Fact]
    public void What_fades_out_is_hidden_then_and_whole_when_it_is_shown_again()
    {
        var node = Stage.Root.Add("Light");
        Stage.Step();
        float Alpha() => Group.AlphaOf(node);
        Fade.Out(node);
        Stage.Advance(0.08);
        Assert.True(node.Active);
        Assert.InRange(Alpha(), 0.3f, 0.7f);
        // Comes in the middle of the fade, which has to be turned round. If the old one went on,
        // the node would be hidden after all.
        Fade.Show(node);
        Stage.Advance(0.3);
        Assert.Equal((true, 1), (node.Active, Alpha()));
        Fade.Out(node);
        Stage.Advance(0.2);
        Assert.False(node.Active);
        Fade.In(node);
        // It takes taps from its first frame on.
        Assert.Equal((true, 0.01f), (node.Active, Alpha()));
        Stage.Advance(0.2);
        Assert.Equal(1, Alpha());

        // What was leaving as its page was closed isn't back when that opens again.
        var page = Stage.Root.Add("Page");
        page.Add(node);
        Fade.Out(node);
        Stage.Step();
        page.ActiveSelf = false;
        page.ActiveSelf = true;
        Assert.False(node.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Of_pages_that_are_turned_in_a_hurry_the_last_is_left_whole(bool awake)
    {
        var pages = "ABC".Select(name => Stage.Root.Add($"{name}").Add<Button>()).ToArray();
        Turn('A');
        Stage.Advance(0.3);
        // Pages turn every 0.05 seconds, faster than a fade ends, so several are on their way at
        // once. Even then just the newest may take taps.
        foreach (var open in "BCAB")
        {
            Turn(open);
            Stage.Advance(0.05);
            Assert.Equal($"{open}", string.Concat(pages.Where(page => page.Reacts && Fade.IsThere(page.Node, awake))
                .Select(page => page.Node.Name)));
        }
        Stage.Advance(0.2);
        Assert.Equal("B", string.Concat(pages.Where(page => Fade.IsThere(page.Node, awake))
            .Select(page => page.Node.Name)));
        // The parameter decides what becomes of a page that was left: it stays active but unseen
        // when awake is true, and is switched off when it is false.
        Assert.Equal((1, awake), (Group.AlphaOf(pages[1].Node), pages[0].Node.Active));

        void Turn(char open)
        {
            // Every page is told at each turn, including those already leaving, because any of
            // them may be the one to bring back.
            foreach (var page in pages) Fade.Switch(page.Node, page.Node.Name == $"{open}", awake);
        }
    }
}
