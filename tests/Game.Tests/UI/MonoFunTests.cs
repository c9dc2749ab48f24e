/*
 * Covers the MonoFun helpers and the small components for taps, animations and delays. Most tests
 * build a node or two, call the helper and compare a log that the callbacks have filled. What they
 * hold on to is mostly the behaviour at the edges: parts that are missing or destroyed, repeated
 * taps, objects hidden or removed while something is pending, and lengths of zero.
 */
using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Engine.Objects;
using Game.Platform;
using Game.UI;

namespace Game.Tests.UI;

public class MonoFunTests : GameFixture
{
    [Fact]
    public void Parts_are_found_by_path_and_missing_ones_are_passed_over()
    {
        var root = Stage.Root.Add("Panel");
        var title = root.Add("Box").Add("Title").Add<Label>();
        Assert.Same(title, MonoFun.FindTextAndSetText(root, "Box/Title/", "HELLO"));
        Assert.Equal("HELLO", title.Text);
        // The node exists but has no label, which gives null just like a wrong path or no root.
        Assert.Null(MonoFun.FindTextAndSetText(root, "Box/", "x"));
        Assert.Null(MonoFun.FindTextAndSetText(root, "Nowhere", "x"));
        Assert.Null(MonoFun.FindTextAndSetText(null, "Box", "x"));
        // An empty text leaves the label as it was. Clearing it takes the other method, which
        // writes null as an empty text.
        MonoFun.SetText_text(title, "");
        Assert.Equal("HELLO", title.Text);
        MonoFun.SetTextWithEmpty_text(title, null);
        Assert.Equal("", title.Text);
        title.Node.DestroyNow();
        // The C# reference outlives the node, so a destroyed one has to be treated as missing.
        Assert.Null(MonoFun.FindTextAndSetText(title.Node, "", "x"));
        var told = false;
        // The action runs even when no animator is found and is handed null, so callers must be
        // ready for that.
        MonoFun.FindAnimatorAndDoAction(root, "", animator => told = animator == null);
        Assert.True(told);
    }

    [Fact]
    public void A_guarded_button_lets_one_tap_through_until_it_is_switched_on_again()
    {
        var button = Stage.Root.Add("Btn").Add<Button>();
        var taps = new List<string>();
        // With repeat off, the first tap disables the button and the second is lost. Enabling it
        // allows one more, hence two entries after three taps.
        MonoFun.FindButtonAndSetOnClick(Stage.Root, "Btn", () => taps.Add("once"), repeat: false);
        button.Click();
        button.Click();
        button.Enabled = true;
        button.Click();
        Assert.Equal(["once", "once"], taps);

        var careful = Stage.Root.Add("Careful");
        var other = careful.Add<Button>();
        var guard = careful.Add<AntiRepeatHitButton>();
        MonoFun.SetAntiRepeatHitButtonOnClick(guard, () => taps.Add("sent"));
        other.Click();
        other.Click();
        // Here the guard is reset instead of the button. One tap of each pair around it counts,
        // which makes 2 + 2 = 4.
        guard.ResetButtonStatus();
        other.Click();
        Assert.Equal(4, taps.Count);
    }

    [Fact]
    public void A_piece_that_was_hidden_comes_back_with_its_last_trigger()
    {
        var node = Stage.Root.Add("Piece");
        var animator = node.Add<Animator>();
        var piece = node.Add<PlayAnimatorMono>();
        piece.PlayAnimation("lock");
        Stage.Step();
        // Hiding and showing must bring the last trigger back. Playing an empty name makes the
        // piece forget it, so the second round no longer ends in "lock".
        node.ActiveSelf = false;
        node.ActiveSelf = true;
        Stage.Step();
        Assert.Equal("lock", animator.Playing);
        piece.PlayAnimation("");
        node.ActiveSelf = false;
        node.ActiveSelf = true;
        Stage.Step();
        Assert.NotEqual("lock", animator.Playing);
    }

    [Fact]
    public void Delays_of_an_object_die_with_it_and_free_ones_don_t()
    {
        var log = new List<string>();
        var owner = Stage.Root.Add("Owner").Add<PlayAnimationMono>();
        owner.AddDelayAction(0.5f, () => log.Add("first"));
        owner.AddDelayAction(1, () => log.Add("never"));
        MonoFun.DelayAction(1, () => log.Add("start"), () => log.Add("free"));
        Stage.Advance(0.8);
        // The owner goes at 0.8 seconds, between its two delays: the one of 0.5 has run and the
        // one of 1 must not. The delay without an owner runs on to its end.
        owner.Node.Destroy();
        Stage.Advance(0.8);
        Assert.Equal(["start", "first", "free"], log);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_delay_in_updates_takes_one_for_each_state()
    {
        var log = new List<string>();
        var delay = new DelayActionInUpdate(0.1f, () => log.Add("start"), () => log.Add("end"));
        delay.Play();
        // Two updates of 0.05 fill the delay of 0.1, but the end has an update of its own. The
        // first logs "start" and Delay, the second End, the third "end" and Idle, and the fourth
        // Idle again.
        for (var i = 0; i < 4; i++)
        {
            delay.Update(0.05f);
            log.Add($"{delay.actionState}");
        }
        Assert.Equal("start Delay End end Idle Idle", string.Join(' ', log));
        delay.Play();
        delay.Stop();
        delay.Update(1);
        Assert.Equal(6, log.Count);
    }

    /// <summary>
    /// Parts are compared from the left as numbers, and a missing one counts as zero. A fourth part
    /// doesn't make a version newer, and an empty one is never over.
    /// </summary>
    [Theory]
    [InlineData("1.2.1", "1.2", true)]
    [InlineData("1.2.0.5", "1.2", false)]
    [InlineData("1.3", "1.2.9", true)]
    [InlineData("1.2", "1.2.1", false)]
    [InlineData("", "1.2", false)]
    public void Versions(string asked, string own, bool newer)
    {
        Stage.SetService(new Device { Version = own });
        Assert.Equal(newer, MonoFun.IsOverVersion(asked));
    }

    /// <summary>
    /// The first size is 10 x 40 / letters, so 16 letters give 25. For 8 that would be 50, which is
    /// held at 40 unless over is set. The second takes 2 off for each letter beyond 10: 40 - 6 x 2
    /// = 28. No letters must not divide by zero.
    /// </summary>
    [Theory]
    [InlineData(8, false, 40, 40)]
    [InlineData(8, true, 50, 40)]
    [InlineData(16, false, 25, 28)]
    [InlineData(0, false, 0, 40)]
    public void Letters_get_smaller_the_more_there_are(int letters, bool over, int size, int less)
    {
        var label = Stage.Root.Add("Label").Add(new Label { Text = new('8', letters) });
        Assert.Equal((size, less),
            (MonoFun.SetTextAutoSize(label, 10, 40, over), MonoFun.SetTextAutoSizeSub(label, 10, 40, 2)));
    }
}
