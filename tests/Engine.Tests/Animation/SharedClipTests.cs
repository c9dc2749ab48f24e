/*
 * Checks the clips of the game's own content: that they can be read without problems, that a
 * dialog goes through its entry, "in", "idle" and "out" as intended, and that certain families of
 * triggers find a clip. The tests move the stage's time on by hand and read poses and the playing
 * clip.
 */
using Engine.Animation;
using Engine.Files;
using Engine.Objects;

namespace Engine.Tests.Animation;

public class SharedClipTests
{
    readonly Stage _stage = new(seed: 1);

    [Fact]
    public void All_clips_can_be_read()
    {
        var library = new ClipLibrary(Content.File("clips"));
        Assert.All(library.Names, name => Assert.NotNull(library.Find(name)));
        Assert.True(library.Problems.Count == 0, string.Join('\n', library.Problems));
    }

    [Fact]
    public void A_dialog_comes_part_by_part_rests_and_goes()
    {
        // Turns an error that the stage reports into a failure of this test, with its place.
        _stage.OnError = (e, where) => throw new InvalidOperationException(where, e);
        var dialog = new Node("Dialog");
        var mask = dialog.Add("BlackMask");
        var panel = dialog.Add("ContentPanel");
        var (text, button) = (panel.Add("Text"), panel.Add("BtnAccept"));
        var animator = dialog.Add(new Animator { Clips = "dialog" });
        // Joins the stage last, when mask, panel and children are there; the entry clip's values
        // then show without a step.
        _stage.Root.Add(dialog);
        static float Alpha(Node node) => node.Pose?.Tint.W ?? 1;
        // Nothing flashes in the frame that shows it, but the veil takes the taps already.
        Assert.Equal((0.01f, 0), (Alpha(mask), Alpha(panel)));
        animator.Trigger("in");
        _stage.Advance(0.3);
        Assert.True(panel.Pose!.Scale.X > 1 && Alpha(text) > Alpha(button));
        animator.Trigger("idle");
        _stage.Advance(0.5);
        Assert.All([mask, panel, text, button],
            node => Assert.Equal((1f, 1f, 0f), (Alpha(node), node.Pose?.Scale.X ?? 1, node.Pose?.Move.Y ?? 0)));
        Assert.Equal("idle", animator.Playing);
        // Some 2.4 seconds after "idle" was asked for, the button swells, though at 0.5 it still
        // stood at rest.
        _stage.Advance(1.9);
        Assert.True(button.Pose!.Scale.X > 1.02f);
        animator.Trigger("out");
        _stage.Advance(0.25);
        Assert.Equal((0f, 0.85f), (Alpha(dialog), panel.Pose!.Scale.X));
    }

    [Fact]
    public void Families_of_triggers_are_answered()
    {
        var node = _stage.Root.Add("n");
        var animator = node.Add(new Animator());
        foreach (var (trigger, known) in new[] { ("award3", true), ("3X", true), ("atc_in", true), ("WIN", true),
            ("reward-1", false), ("xyz", false) })
        {
            // Played before each trigger, so one that nothing answers is known by "normal" still
            // playing.
            animator.Trigger("normal");
            _stage.Step();
            animator.Trigger(trigger);
            _stage.Step();
            Assert.Equal(known ? trigger : "normal", animator.Playing, ignoreCase: true);
        }
    }
}
