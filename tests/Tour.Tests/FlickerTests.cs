/*
 * Pins down which changes on a stage a Flicker reports and which it lets pass. Each test moves the
 * stage on by frames, has the Flicker look after each one and gathers its flaws as text. Harmless
 * changes come with an assertion that the list is empty, abrupt ones with the exact lines
 * expected, and the list is cleared where more follows. The variable tapped tells the Flicker the
 * frame of the last tap.
 */
using Engine.Graphics;
using Engine.Objects;
using Game.Slots.Runtime;
using Game.UI.Effects;
using Support.Tours;

namespace Tour.Tests;

public sealed class FlickerTests
{
    [Fact]
    public void What_flashes_or_leaps_is_told_and_what_fades_flies_or_is_tapped_away_is_not()
    {
        using var stage = new Stage(seed: 1);
        stage.Enter();
        var flaws = new List<string>();
        var flicker = new Flicker(flaw => flaws.Add($"{flaw.Node}: {flaw.What}"));
        // The tap is put 100 frames before zero, so that no early change passes for the answer to
        // one.
        var (tapped, top) = (-100L, stage.Root.Add("Top"));
        Node Thing(string name)
        {
            var node = top.Add(name);
            node.Add(new Image { Style = "panel" });
            node.ActiveSelf = false;
            return node;
        }

        void Step(int frames = 1)
        {
            for (; frames > 0; frames--)
            {
                // The stage goes first, so that the Flicker sees the frame as it has become.
                stage.Step();
                flicker.Look(stage, tapped);
            }
        }

        var (flash, glow, note, leaper, flyer) =
            (Thing("Flash"), Thing("Glow"), Thing("Note"), Thing("Leaper"), Thing("Flyer"));
        (leaper.ActiveSelf, flyer.ActiveSelf) = (true, true);
        // Gives Leaper and Flyer a time at rest in view, so that their coming isn't mixed up with
        // their moves.
        Step(30);

        flash.ActiveSelf = true;
        Step(2);
        flash.ActiveSelf = false;
        Step();
        Assert.Equal(["Top/Flash: shows for a moment only"], flaws);
        flaws.Clear();

        // A glow that is clear for two frames alone has come and gone softly.
        glow.ActiveSelf = true;
        foreach (var alpha in (float[])[0.1f, 0.2f, 0.4f, 0.4f, 0.2f])
        {
            glow.Get<Image>()!.Alpha = alpha;
            Step();
        }
        glow.ActiveSelf = false;
        note.ActiveSelf = true;
        // Note is in view for one frame, even shorter than Flash, but it goes in the frame of a
        // tap and so is excused.
        Step();
        (note.ActiveSelf, tapped) = (false, stage.Clock.Frame);
        Step(10);
        for (var way = 0; way < 3; way++)
        {
            flyer.AnchoredPosition += new System.Numerics.Vector2(150, 0);
            Step();
        }
        Assert.Equal([], flaws);

        // One leap out of rest, unlike Flyer, which took three steps of 150 in frames that follow
        // each other.
        leaper.AnchoredPosition = new(300, 0);
        Step();
        Assert.Equal(["Top/Leaper: jumps"], flaws);
    }

    [Fact]
    public void What_is_large_fades_in_and_out()
    {
        using var stage = new Stage(seed: 1);
        stage.Enter();
        var flaws = new List<string>();
        var flicker = new Flicker(flaw => flaws.Add($"{flaw.Node}: {flaw.What}"));
        var (tapped, top) = (-100L, stage.Root.Add("Top"));
        void Step(int frames = 1)
        {
            for (; frames > 0; frames--)
            {
                stage.Step();
                flicker.Look(stage, tapped);
            }
        }

        Node Thing(string name, float part)
        {
            var node = top.Add(name);
            // The part applies to both sides: 0.8 covers 64% of the stage, 0.3 only 9%.
            node.Size = stage.Size * part;
            node.Add(new Image { Style = "panel" });
            return node;
        }

        var (ground, reels, page, next, small) = (Thing("Ground", 1), top.Add("Reels"), Thing("Page", 0.8f),
            Thing("Next", 0.8f), Thing("Small", 0.3f));
        reels.Add(Thing("Strip", 0.7f));
        (page.ActiveSelf, next.ActiveSelf, small.ActiveSelf) = (false, false, false);
        Step(20);

        // Comes without a fade, which is allowed for something this small.
        small.ActiveSelf = true;
        Step(5);
        Fade.In(page);
        Step(20);
        // A tapped tab's page gives way to the next.
        (page.ActiveSelf, tapped) = (false, stage.Clock.Frame);
        Fade.In(next);
        Step(20);
        Fade.Out(next);
        Step(20);

        // Nobody sees what goes and comes behind a scenery of two halves.
        var halves = new[] { Thing("Earth", 1), Thing("Sky", 1) };
        foreach (var (above, half) in halves.Index())
        {
            // The height is halved first because the position is taken from it: the centres lie a
            // quarter of the stage below and above the middle, and together the halves cover it
            // all.
            half.Size *= new System.Numerics.Vector2(1, 0.5f);
            half.AnchoredPosition = new(0, (above - 0.5f) * half.Size.Y);
            half.ActiveSelf = false;
            Fade.In(half);
        }
        Step(20);
        // Ground goes and comes back at once, which would be told if the halves didn't hide it.
        ground.ActiveSelf = false;
        Step(5);
        ground.ActiveSelf = true;
        Step(5);
        Array.ForEach(halves, static half => Fade.Out(half));
        Step(20);
        Assert.Equal([], flaws);

        // The same page without a fade, now 90 frames after the last tap, so nothing excuses it.
        page.ActiveSelf = true;
        Step(5);
        page.ActiveSelf = false;
        Step(5);
        // Darkens the strip below Reels, 0.7 of the stage each way, from one frame to the next.
        reels.Add(new Group()).Colour = new(0.4f, 0.4f, 0.4f);
        Step(5);
        Assert.Equal(["Top: is there at once", "Top: is gone at once", "Top: turns bright or dark at once"], flaws);
        flaws.Clear();

        // On a machine, signs as small as this one fade too.
        var sign = Thing("Sign", 0.25f);
        // The panel makes the difference: Small came at once without a flaw at 0.3, while Sign is
        // told at 0.25.
        sign.Add(new SlotMiddlePanel());
        sign.ActiveSelf = false;
        Fade.In(sign);
        Step(20);
        Fade.Out(sign);
        Step(20);
        Assert.Equal([], flaws);
        sign.ActiveSelf = true;
        Step(5);
        sign.ActiveSelf = false;
        Step(5);
        Assert.Equal(["Top/Sign: is there at once", "Top/Sign: is gone at once"], flaws);
    }
}
