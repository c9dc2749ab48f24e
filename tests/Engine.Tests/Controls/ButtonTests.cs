/*
 * Drives a simulated pointer and keyboard over boxes on the fixture's stage and checks which
 * buttons and pointer relays respond. Handlers write words into the shared _log; Taken() returns
 * them joined by spaces and empties the log, so each assertion covers only what came since the
 * previous one. The order of the words is therefore part of what is tested. Tests let time pass
 * with _stage.Advance or _stage.Step wherever a result depends on animation, updates or the time
 * between taps.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;

namespace Engine.Tests.Controls;

public class ButtonTests : StageFixture
{
    readonly InputService _input;

    public ButtonTests()
    {
        _input = InputService.Of(_stage);
        // Errors become log entries instead of failing the test, so a listener that throws shows
        // up in order among the others.
        _stage.OnError = (e, _) => _log.Add(e.Message);
    }

    Node Box(string name, float x, float y, float width, float height, Node? parent = null)
    {
        // Without a parent the box goes directly under the root. Boxes added later under the same
        // parent lie in front of earlier ones, which the tests with covers and dialogs rely on.
        var node = (parent ?? _stage.Root).Add(name).Box(x, y, width, height);
        node.Add<Image>();
        return node;
    }

    [Fact]
    public void A_click_reaches_every_listener_and_gives_way_under_the_finger()
    {
        var button = Box("b", 100, 100, 200, 60).Add<Button>();
        button.Clicked += () => _log.Add("one");
        // The throwing listener stands between two good ones: "two" can only be logged if the
        // remaining listeners still run after the error.
        button.Clicked += () => throw new InvalidOperationException("broken");
        button.Clicked += () => _log.Add("two");
        _input.Press(button.Node);
        _stage.Advance(0.2);
        // Held for 0.2 seconds, the button has sunk by 5, and the log shows that the click waits
        // for the release.
        Assert.Equal(-5, button.Node.Pose!.Move.Y);
        Assert.Equal("", Taken());
        _input.Release();
        Assert.Equal("one broken two", Taken());
        _stage.Advance(0.3);
        Assert.Equal(0, button.Node.Pose!.Move.Y);

        // A press that is carried off the button before the release must not count as a click.
        _input.Press(button.Node);
        _input.Move(new(600, -300));
        _input.Release();
        Assert.Equal("", Taken());
    }

    /// <summary>
    /// Held and switched off buttons wear another look; copies and changes meanwhile must not lose the real one.
    /// </summary>
    [Fact]
    public void Looks_are_only_lent()
    {
        var node = Box("b", 100, 100, 200, 60);
        var image = node.Get<Image>()!;
        var words = node.Add("Text").Stretch().Add(new Label { Style = "accept" });
        image.Style = "accept";
        var button = node.Add<Button>();
        _input.Press(node);
        Assert.Equal("acceptDown", image.Style);
        // The style changes while the pressed look is on. The release must keep "gold" and not
        // bring back the "accept" that was there when the press began.
        image.Style = "gold";
        _input.Release();
        Assert.Equal("gold", image.Style);
        button.Interactable = false;
        Assert.Equal(("off", "off"), (image.Style, words.Style));
        // The copy is taken while both parts show "off". It must still know the real styles, or
        // switching it on again would leave it with the borrowed look.
        var copy = Copy.Of(node, _stage.Root).Get<Button>()!;
        copy.Interactable = button.Interactable = true;
        Assert.Equal(("gold", "accept"), (image.Style, words.Style));
        Assert.Equal(("gold", "accept"), (copy.Get<Image>()!.Style, copy.Node.Get<Label>("Text")!.Style));
        image.Style = "card";
        button.Interactable = false;
        // Not every style is swapped for another when the button is switched off: "card" keeps its
        // name and the image is greyed through Look instead.
        Assert.Equal(("card", Look.Gray), (image.Style, image.Look));
    }

    /// <summary>
    /// Each pair names what is changed and what the log must hold after one tap. A disabled button
    /// still swallows the tap, so the panel behind hears nothing. With the button image's Touch
    /// off, the tap falls through to the panel. The plain cover takes the tap without having a
    /// listener.
    /// </summary>
    public static readonly TheoryData<string, string> Switches = new()
    {
        { "nothing", "button" },
        { "interactable", "" },
        { "component", "" },
        { "group", "" },
        { "image", "panel" },
        { "group touch", "" },
        { "cover", "" },
        { "canvas in front", "button" },
    };

    /// <summary>A button on a panel that listens to clicks as well: who gets the tap?</summary>
    [Theory]
    [MemberData(nameof(Switches))]
    public void What_is_switched_off_or_covered_takes_no_click(string off, string heard)
    {
        var panel = Box("panel", 0, 0, 600, 400);
        PointerRelay.Of(panel).Clicked += _ => _log.Add("panel");
        var group = panel.Add("group").Stretch().Add<Group>();
        var button = Box("b", 100, 100, 200, 60, group.Node).Add<Button>();
        button.Clicked += () => _log.Add("button");
        // The cover joins the root after the panel and so lies over everything. In the "canvas in
        // front" case it is added too, and the button must beat it through its canvas with Order
        // 1.
        if (off is "cover" or "canvas in front") Box("cover", 0, 0, 600, 400);
        switch (off)
        {
            case "interactable": button.Interactable = false; break;
            case "component": button.Enabled = false; break;
            case "group": group.Interactable = false; break;
            case "image": button.Get<Image>()!.Touch = false; break;
            // The panel's own image has to be closed to touch as well, otherwise the tap would
            // fall through to the panel as in the "image" case.
            case "group touch": group.Touch = panel.Get<Image>()!.Touch = false; break;
            case "canvas in front": button.Node.Add<Canvas>().Order = 1; break;
        }
        // The pointer is placed by position and pressed there, so whatever lies in front at that
        // spot decides who gets the tap.
        _input.Move(button.Node.WorldPosition);
        _input.Press();
        _input.Release();
        Assert.Equal(heard, Taken());
    }

    [Fact]
    public void A_drag_takes_the_touch_from_the_button_below_it()
    {
        var panel = Box("panel", 0, 0, 600, 400);
        var relay = PointerRelay.Of(panel);
        relay.DragBegan += _ => _log.Add("begin");
        relay.DragEnded += _ => _log.Add("end");
        var target = Box("target", 700, 0, 100, 100);
        PointerRelay.Of(target).Dropped += t => _log.Add("drop");
        var inner = Box("b", 100, 100, 200, 60, panel);
        inner.Add<Button>().Clicked += () => _log.Add("button");
        // A movement of (5, 5) is too small to be a drag and still ends as a click on the button.
        _input.Drag(inner, new(5, 5));
        Assert.Equal("button", Taken());
        // Carried as far as the target, the same touch belongs to the panel's relay and the button
        // stays silent. The target hears the drop before the panel hears the end of the drag.
        _input.Drag(inner, target.WorldPosition - inner.WorldPosition);
        Assert.Equal("begin drop end", Taken());
    }

    /// <summary>Rows of a list that hear taps must not keep the list from being dragged.</summary>
    [Fact]
    public void Own_relays_take_clicks_and_pass_drags_on()
    {
        var panel = Box("panel", 0, 0, 600, 400);
        PointerRelay.Of(panel).Dragged += _ => _log.Add("drag");
        var row = Box("row", 100, 100, 200, 60, panel);
        // The row handles clicks itself, while the drag that starts on it has to reach the relay
        // of the panel above it in the tree.
        row.Add(new Tapped { Log = _log });
        _input.Click(row);
        _input.Drag(row, new(50, 0), 0.02);
        Assert.Equal("tap drag", Taken());
    }

    /// <summary>
    /// Overrides only OnClick, leaving drags to a relay further up.
    /// </summary>
    sealed class Tapped : PointerRelay
    {
        [KeepOut] public List<string>? Log;
        public override void OnClick(Touch touch) => Log?.Add("tap");
    }

    [Fact]
    public void The_touched_object_is_selected_until_another_place_is_touched()
    {
        var menu = Box("menu", 100, 100, 200, 60);
        menu.Add<Button>().Clicked += () => _log.Add("click");
        var seen = new List<(bool Ended, Node? Selected)>();
        // One entry is recorded per update, so the list shows for how many steps Pointer.Ended
        // stays true and what is selected meanwhile.
        menu.Add<Watcher>().OnUpdate = () => seen.Add((_input.Pointer.Ended, _input.Selected));
        _input.Click(menu);
        _stage.Step();
        _stage.Step();
        // Three key-downs without a key-up imitate a held key that repeats. They may add only one
        // click to the one from the pointer.
        for (var repeats = 0; repeats < 3; repeats++) _input.KeyDown(Key.Enter);
        _input.KeyUp(Key.Enter);
        Assert.Equal("click click", Taken());
        _input.Move(new(600, -300));
        Assert.False(_input.IsOverUI);
        _input.Press();
        _input.Release();
        _stage.Step();
        // Three steps give three entries: Ended is true only in the first step after a release,
        // and the selection outlives it until the touch on the empty place clears it.
        Assert.Equal([(true, menu), (false, menu), (true, null)], seen);
        _input.Back += () => _log.Add("back");
        _input.Tap(Key.Escape);
        Assert.Equal("back", Taken());
    }

    /// <summary>So the window lights it up.</summary>
    [Fact]
    public void The_pointer_is_offered_what_it_would_press()
    {
        var area = Box("area", 0, 0, 1000, 600);
        // The area listens to clicks too, yet it is never offered: only the button under the
        // pointer is.
        PointerRelay.Of(area).Clicked += _ => { };
        var button = Box("button", 100, 100, 200, 60, area).Add<Button>();
        _input.Click(button.Node);
        Assert.Equal(button.Node, _input.Offered);
        // The pointer does not move here; switching the button off must be enough to withdraw the
        // offer.
        button.Interactable = false;
        Assert.Null(_input.Offered);
        _input.Click(area);
        Assert.Null(_input.Offered);
    }

    [Fact]
    public void The_enter_key_reaches_no_further_than_a_tap()
    {
        var menu = Box("menu", 100, 100, 200, 60);
        menu.Add<Button>().Clicked += () => _log.Add("click");
        _input.Click(menu);
        // The menu is still selected, but the dialog now covers it. Enter obeys the same cover as
        // a tap would, so the log holds only the click from before.
        var dialog = Box("dialog", 0, 0, 1280, 720);
        _input.Tap(Key.Enter);
        Assert.Equal("click", Taken());
        dialog.ActiveSelf = false;
        _input.Tap(Key.Enter);
        Assert.Equal("click", Taken());
    }

    /// <summary>Only a double tap's second half is lost with the window that the first one has closed.</summary>
    [Fact]
    public void Who_taps_on_and_on_reaches_what_lies_below_a_closed_window()
    {
        var below = Box("below", 100, 100, 200, 60);
        below.Add<Button>().Clicked += () => _log.Add("below");
        var window = Box("window", 0, 0, 1280, 720);
        window.Add<Button>().Clicked += () =>
        {
            _log.Add("close");
            window.Destroy();
        };
        _input.Move(below.WorldPosition);
        // Taps start at 0, 0.35, 0.70 and 1.05 seconds. The first closes the window at its
        // release, the second comes 0.25 seconds after that and is swallowed, and the last two
        // reach the button below: three words from four taps.
        for (var tap = 0; tap < 4; tap++)
        {
            _input.Press();
            _stage.Advance(0.1);
            _input.Release();
            _stage.Advance(0.25);
        }
        Assert.Equal("close below below", Taken());
    }

    /// <summary>
    /// Lets a test run code of its own inside the stage's update, where it sees the input state as
    /// a component does.
    /// </summary>
    sealed class Watcher : Component
    {
        [KeepOut] public Action? OnUpdate;
        protected override void Update() => OnUpdate?.Invoke();
    }

    [Fact]
    public void Pointers_enter_and_leave_also_when_things_move_under_them()
    {
        var outer = Box("outer", 0, 0, 400, 400);
        var inner = Box("inner", 100, 100, 100, 100, outer);
        foreach (var node in new[] { outer, inner })
        {
            PointerRelay.Of(node).Entered += _ => _log.Add("+" + node.Name);
            PointerRelay.Of(node).Left += _ => _log.Add("-" + node.Name);
        }
        _input.Move(inner.WorldPosition);
        // Both boxes are entered at once, since the inner one lies within the outer, and the inner
        // one is told first.
        Assert.Equal("+inner +outer", Taken());
        // This spot is off the inner box but still on the outer one, so only the inner is left.
        _input.Move(outer.WorldPosition + new Vector2(150, 0));
        Assert.Equal("-inner", Taken());
        // The pointer rests while the box vanishes and returns. Time has to pass after each change
        // for it to be noticed, and the log then holds only the new entry, not a leave for the
        // hidden box.
        outer.ActiveSelf = false;
        _stage.Advance(0.2);
        outer.ActiveSelf = true;
        _stage.Advance(0.2);
        Assert.Equal("+outer", Taken());
    }
}
