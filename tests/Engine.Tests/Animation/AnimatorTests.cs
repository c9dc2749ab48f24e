/*
 * Tests how Animator plays the clips of a small text file on a tree of nodes. The constructor
 * writes the file, gives the stage a library of that folder and builds Top with a Listener, a
 * Panel and the Animator. Tests then set triggers, move time on with Step or Advance and compare
 * poses, the playing clip and the log. Calls from clips and errors of the stage go into that one
 * log, so their order can be checked too.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Graphics;
using Engine.Objects;

namespace Engine.Tests.Animation;

public sealed class AnimatorTests : StageFixture, IDisposable
{
    const string Sample = """
        entry rest
        name panel Animation/Panel|Panel

        rest
        in -> idle
          [panel]     scale 0:0.5 0.5:1 linear
          [panel]/*   move 0:0,-20 0.2:0,0 linear each 0.1 but Back*
          0.25 Note half
          end Note
        idle loop 2 waits
          . y 0:0 1:10 linear 2:0 linear
          [panel]     turn 0:0 1:360 linear every 1
        out holds
          . alpha 0:~ 0.2:0 linear
        win loop
          [panel]     alpha 0:0.2 0.5:1 linear
          0 Count 3
        open
          [panel]     active 0.1:off
          [panel]     Image.FillAmount 0:0 1:1 linear
          [panel]     Picture 0:lid 0.5:gold
        press
          . scale 0:~ 1:2 linear
        award*
          . alpha 0:0.5
        award1*
          . alpha 0:0.4
        """;

    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly Node _top, _panel;
    readonly Animator _animator;

    sealed class Listener : Component
    {
        [KeepOut] public List<string> Log = [];
        public void Note() => Log.Add("end");
        public void Note(string text) => Log.Add(text);
        /// <summary>
        /// Writes one more than it gets, so a 4 in the log proves that the clip's 3 arrived as a
        /// number.
        /// </summary>
        public void Count(int number) => Log.Add($"{number + 1}");
    }

    public AnimatorTests()
    {
        File.WriteAllText(Path.Combine(_folder, "sample.txt"), Sample);
        _stage.SetService(new ClipLibrary(_folder));
        _stage.OnError = (e, _) => _log.Add(e.Message);
        _top = _stage.Root.Add("Top");
        _top.Add(new Listener { Log = _log });
        _panel = _top.Add("Panel");
        _panel.Add(new Image { Picture = "chest" });
        foreach (var name in new[] { "A", "Back1", "B" }) _panel.Add(name);
        _animator = _top.Add(new Animator { Clips = "sample" });
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// A node may have no pose yet; these readers then give the values at rest: no shift, size 1,
    /// alpha 1.
    /// </summary>
    static Vector2 Shift(Node node) => node.Pose?.Move ?? default;
    float Size => _panel.Pose?.Scale.X ?? 1;
    float Alpha(Node node) => node.Pose?.Tint.W ?? 1;

    /// <summary>
    /// Back1 takes no turn in the row, so B starts 0.1 seconds after A, not 0.2. At 0.2 seconds A
    /// has arrived, B is halfway at -10, and the panel has grown to 0.5 + 0.5 * 0.2 / 0.5 = 0.7.
    /// </summary>
    [Fact]
    public void A_clip_moves_its_targets_one_after_another_calls_and_goes_on()
    {
        _animator.Trigger("IN");
        _stage.Step();
        Assert.Equal((0.5f, -20, 0, -20),
            (Size, Shift(_panel.Find("A")!).Y, Shift(_panel.Find("Back1")!).Y, Shift(_panel.Find("B")!).Y));
        // A clip shifts the pose; the node's own position stays as it was.
        Assert.Equal(default, _panel.AnchoredPosition);
        _stage.Advance(0.2);
        Assert.Equal((0.7f, 0f, -10f),
            (MathF.Round(Size, 3), Shift(_panel.Find("A")!).Y, MathF.Round(Shift(_panel.Find("B")!).Y, 3)));
        Assert.Equal("", Taken());
        _stage.Advance(0.3);
        Assert.Equal("half end", Taken());
        Assert.Equal("idle", _animator.Playing);
        // After 2.5 seconds the loop of 2 seconds is at 0.5 again, so y is 5; the turn, which
        // repeats each second, is halfway at 180 degrees.
        _stage.Advance(2.5);
        Assert.Equal((5f, 180f), (MathF.Round(Shift(_top).Y, 3), MathF.Round(_panel.Pose!.Turn, 2)));
    }

    [Fact]
    public void The_last_trigger_counts_and_unknown_ones_change_nothing()
    {
        _animator.Trigger("open");
        _animator.Trigger("in");
        // None of these names a clip, so "in" still counts, though it was not the last one given.
        foreach (var name in new[] { "", null, "nothing" }) _animator.Trigger(name);
        _stage.Step();
        Assert.Equal("in", _animator.Playing);
        _animator.Trigger("idle"); // Waits until "in" has made its calls.
        _stage.Advance(0.4);
        Assert.Equal("in", _animator.Playing);
        _stage.Advance(0.2);
        Assert.Equal("idle", _animator.Playing);
        Assert.Equal("half end", Taken());
        // Fits both award* and award1*; the alpha of 0.4 shows that the closer one answers.
        _animator.Trigger("award12");
        _stage.Step();
        Assert.Equal(0.4f, Alpha(_top));
    }

    [Fact]
    public void Hiding_loses_triggers_and_shows_the_entry_clip_again()
    {
        _animator.Trigger("open");
        _stage.Advance(1);
        Assert.False(_panel.ActiveSelf);
        Assert.Equal("gold", _panel.Get<Image>()!.Picture);
        _top.ActiveSelf = false;
        // No step in between: hiding itself gives back what "open" had switched off and changed.
        Assert.True(_panel.ActiveSelf);
        Assert.Equal("chest", _panel.Get<Image>()!.Picture);
        _animator.Trigger("win");
        _top.ActiveSelf = true;
        _stage.Step();
        Assert.Equal("rest", _animator.Playing);
        // From here on clip and time outlast the hiding: the second spent hidden adds nothing, and
        // the next one carries the scale to its end, 2.
        _animator.KeepState = true;
        _animator.Trigger("press");
        _stage.Advance(0.5);
        var size = _top.Pose!.Scale.X;
        _top.ActiveSelf = false;
        _stage.Advance(1);
        _top.ActiveSelf = true;
        Assert.Equal(size, _top.Pose!.Scale.X);
        _stage.Advance(1);
        Assert.Equal(2, _top.Pose!.Scale.X);
    }

    [Fact]
    public void Switched_off_it_stands_still_and_keeps_a_trigger()
    {
        _animator.Trigger("press");
        _stage.Advance(0.5);
        _animator.Enabled = false;
        var size = _top.Pose!.Scale.X;
        _animator.Trigger("win");
        _stage.Advance(1);
        Assert.Equal((size, "press", ""), (_top.Pose!.Scale.X, _animator.Playing, Taken()));
        _animator.Enabled = true;
        // Starts the waiting clip without a frame, so alpha stands at its first key, 0.2.
        _animator.Evaluate();
        Assert.Equal(("win", 0.2f), (_animator.Playing, MathF.Round(Alpha(_panel), 2)));
        _stage.Advance(0.2);
        Assert.Equal(1, _top.Pose!.Scale.X); // What "win" doesn't mention went back.
        _stage.Advance(1);
        // "win" lasts 0.5 seconds and calls at its start: within 1.2 seconds that is at 0, 0.5 and
        // 1.
        Assert.Equal("4 4 4", Taken());
    }

    [Fact]
    public void What_a_clip_leaves_alone_belongs_to_the_game_again()
    {
        _animator.Trigger("open");
        _stage.Advance(0.2);
        // Written over the clip's "lid". When the clip goes, this value stays, while fill and
        // active state, which the game has not touched, return to what they were.
        _panel.Get<Image>()!.Picture = "mine";
        _animator.Trigger("rest");
        _stage.Step();
        Assert.Equal(("mine", 1f, true),
            (_panel.Get<Image>()!.Picture, _panel.Get<Image>()!.FillAmount, _panel.ActiveSelf));
    }

    [Fact]
    public void Own_calls_join_those_of_the_clips_and_may_hide_or_destroy_the_screen()
    {
        // "press" lasts 1 second, so Note comes at 0.2 and Gone at 1. No component has Gone, and
        // that error lands in the same log.
        _animator.Calls = "press 0.2 Note mine; press end Gone";
        _animator.Trigger("press");
        _stage.Advance(2);
        Assert.Equal("mine nothing on 'Top' or above has a method Gone", Taken());
        // Destroys the animator's own node while it is at work; the rest of the advance has to
        // bear that.
        _animator.Ended.Add(_ => _top.DestroyNow());
        _animator.Trigger("press");
        _stage.Advance(2);
        Assert.False(_animator.Exists());
    }

    [Fact]
    public void Running_clips_leave_no_garbage()
    {
        _animator.Trigger("idle");
        // Lets the loop of 2 seconds come round once before measuring, so that what the first pass
        // allocates does not count.
        _stage.Advance(3);
        Assert.InRange(Garbage.Of(() =>
        {
            for (var i = 0; i < 60; i++) _stage.Step();
        }), 0, 100);
    }

    [Fact]
    public void A_name_given_anew_holds_for_inherited_clips_and_those_that_extend_them()
    {
        // "table" gives the name panel another path, and "long" adds to the inherited "in" with a
        // plus. The path must hold in both: Table shrinks to 0.5 and Panel stays at 1.
        File.WriteAllText(Path.Combine(_folder, "table.txt"), "extends sample\nname panel Table\n");
        File.WriteAllText(Path.Combine(_folder, "long.txt"), "extends table\n+in\n  [panel] alpha 0:0.3\n");
        ClipLibrary.Of(_stage).Refresh();
        var table = _top.Add("Table");
        foreach (var clips in new[] { "table", "long" })
        {
            _animator.Clips = clips;
            _animator.Trigger("in");
            _stage.Step();
            Assert.Equal((0.5f, 1f), (table.Pose?.Scale.X, Size));
        }
        Assert.Equal(0.3f, Alpha(table));
        _animator.Clips = "sample";
    }

    /// <summary>
    /// After one step of "in" the panel has size 0.5 and B is shifted by -20. Neither of the next
    /// clips mentions these: "out" is marked holds and leaves them, "press" lets them return to 1
    /// and 0.
    /// </summary>
    [Theory]
    [InlineData("out", true)]
    [InlineData("press", false)]
    public void What_the_next_clip_leaves_out_goes_to_its_place_unless_that_holds(string next, bool stays)
    {
        _animator.Trigger("in");
        _stage.Step();
        _animator.Trigger(next);
        _stage.Advance(0.3);
        Assert.Equal(stays ? (0.5f, -20) : (1, 0), (Size, Shift(_panel.Find("B")!).Y));
    }

    [Fact]
    public void Mistakes_are_named_with_their_place()
    {
        // The mistakes at 4 to 7 are keys out of order, an unknown property, a value that is no
        // number and an unknown name. That the clips "nowhere" and "gone" are missing is known
        // when the whole file has been read, hence 8 twice, the empty rest after the last line
        // break.
        File.WriteAllText(Path.Combine(_folder, "bad.txt"),
            "extends sample\nentry nowhere\nin -> gone\n  . scale 0.5:1 0:2\n  . sclae\n  . alpha 0:x\n  [hull] x 0:1\n");
        var library = new ClipLibrary(_folder);
        library.Find("bad");
        Assert.Equal(["clips/bad.txt:4", "clips/bad.txt:5", "clips/bad.txt:6", "clips/bad.txt:7", "clips/bad.txt:8",
            "clips/bad.txt:8"],
            library.Problems.Select(p => p.Spot.ToString()));

        // "press 1 Note 5" is right, as Note takes text, so it is not among the complaints; Count
        // needs a number and cannot take x.
        _animator.Calls = "im 1 Note; in end Count x; press 1 Note 5; press soon Note";
        _animator.Entry = "inn";
        Assert.Equal(
        [
            "no clip 'inn' in 'sample' (did you mean 'in'?)",
            "'press soon Note' is no call: 'soon' is no number",
            "a call in 'im', which 'sample' lacks (did you mean 'in'?)",
            "clip 'in' calls Count(x), which nothing on 'Top' or above it has",
        ], _animator.Check(library));
        _animator.Clips = "simple";
        Assert.Equal("no clips 'simple' (did you mean 'sample'?)", Assert.Single(_animator.Check(library)));
    }
}
