/*
 * Checks the popup queue, how a popup and a tip give way to each other, and where a popup stands
 * beside a target. Popups are opened through the static methods of PopupDialogManager with a node
 * built in code, and are then read back from its Showing list.
 */
using System.Numerics;
using Engine.Objects;
using Game.Dialogs;
using Game.UI.Tips;

namespace Game.Tests.Dialogs;

public class PopupTests : GameFixture
{
    /// <summary>
    /// All popups here are of one class, so the text set by the init callback tells them apart.
    /// </summary>
    sealed class Note : PopupDialog
    {
        public string Text = "";
    }

    /// <summary>
    /// The offsets make a node of 100 by 40, the size on which the expected positions rest.
    /// </summary>
    static Node Template(string path, string name) =>
        new("template") { OffsetMin = new(-50, -20), OffsetMax = new(50, 20) };

    static string Showing => string.Join(' ', PopupDialogManager.Instance.Showing.Select(p => ((Note)p).Text));

    [Fact]
    public void Popups_take_turns_and_a_missing_one_holds_up_nobody()
    {
        var closed = 0;
        void Open(string text, bool missing = false) =>
            PopupDialogManager.Open<Note>(p => p.Text = text, () => closed++, missing ? (_, _) => null : Template);
        Open("a");
        Open("lost", missing: true);
        Open("b");
        Open("c");
        Stage.Step();
        Assert.Equal("a", Showing);
        PopupDialogManager.Instance.Showing[0].Close();
        Assert.Equal("b", Showing);
        PopupDialogManager.ClearAndCloseAllDialogs(); // It hasn't come in yet.
        // Four popups were opened but the callback ran twice, so clearing drops at least one
        // without telling it.
        Assert.Equal(("", 2), (Showing, closed));
        Open("d");
        Assert.Equal("d", Showing);
    }

    [Fact]
    public void A_tip_makes_room_for_a_popup_and_comes_back_after_it()
    {
        Stage.Root.Add("Tips").Add(new TipsPanelManager());
        var tip = Stage.Root.Add("Tip").Add(new AniTipPanel());
        tip.ShowAniTipsPane();
        Assert.True(tip.open);
        PopupDialogManager.Open<Note>(loadGameobjet: Template);
        Stage.Advance(2);
        Assert.False(tip.open);
        PopupDialogManager.Instance.Showing[0].Close();
        // No step lies between, so the tip returns within the call that closes the popup.
        Assert.True(tip.open);
    }

    /// <summary>
    /// The first letter names the popup's edge and the second the target's edge it is laid on. For
    /// LR the popup's left edge meets the target's right: half of 200 plus half of 100 is 150. For
    /// BT it is 50 + 20 = 70.
    /// </summary>
    [Theory]
    [InlineData(HorizontalAlign.LR, VerticalAlign.CC, 150, 0)]
    [InlineData(HorizontalAlign.RL, VerticalAlign.CC, -150, 0)]
    [InlineData(HorizontalAlign.CC, VerticalAlign.BT, 0, 70)]
    [InlineData(HorizontalAlign.LL, VerticalAlign.TB, -50, -70)]
    [InlineData(HorizontalAlign.NoRelative, VerticalAlign.NoRelative, 0, 0)]
    public void A_popup_stands_beside_its_target(HorizontalAlign horizontal, VerticalAlign vertical, float x, float y)
    {
        // The target's pivot must not matter.
        var target = Stage.Root.Add(new Node("target") { Pivot = new(0, 1), OffsetMin = new(100, 0),
            OffsetMax = new(300, 100) });
        PopupDialogManager.OpenAtRelativeTransform<Note>(target, null, null, Template, horizontal, vertical);
        var popup = PopupDialogManager.Instance.Showing[0].Node;
        Assert.Equal(new Vector2(100, 40), popup.Size);
        // Compares centres, so the popup's own pivot plays no part. The target's centre is (200,
        // 50).
        Assert.Equal(0, Vector2.Distance(new(200 + x, 50 + y), popup.ToWorld(popup.Corner + popup.Size / 2)), 0.01);
    }
}
