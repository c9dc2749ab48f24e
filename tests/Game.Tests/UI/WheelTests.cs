/*
 * Checks the wheels: where they stop, how smoothly they move, and which value they report. Every
 * test fills a wheel with SetWheelData, names the target with SetData, then calls StartRoll and
 * moves the stage's clock. A full run takes between 5.6 and 6.4 s, and the callbacks given to
 * OnInitGameConfig count its end and its ticks.
 */
using Engine.Objects;
using Game.Slots.Data;
using Game.UI.Wheels;

namespace Game.Tests.UI;

public class WheelTests : GameFixture
{
    T Wheel<T>() where T : Component, new() => Stage.Root.Add("Disc").Add<T>();

    // The last piece of the text is entry 0.
    static RandomStrip<int> Eight => new("80,1;70,1;60,1;50,1;40,1;30,1;20,1;10,1");

    /// <summary>
    /// Eight wedges are 45° each, so index 2 stops at 90 and 2.5 at 112.5, still with the value of
    /// entry 2. Index 9 goes once round to 45, but there is no such entry and the value is 0.
    /// </summary>
    [Theory]
    [InlineData(2, false, 90, 30)]
    [InlineData(2.5f, true, 112.5f, 30)]
    [InlineData(9, false, 45, 0)]
    public void It_stops_at_the_chosen_wedge(float index, bool reverse, float angle, int value)
    {
        var wheel = Wheel<WheelController>();
        var ends = 0;
        wheel.isReverse = reverse;
        wheel.SetWheelData(Eight);
        wheel.OnInitGameConfig(null, () => ends++, null);
        // The second run starts from where the first one stopped and must end at the very same
        // angle, not a turn further on.
        for (var run = 1; run <= 2; run++)
        {
            wheel.SetData(value, index);
            Assert.True(wheel.CheckRollState());
            var from = wheel.Node.Rotation;
            wheel.StartRoll();
            Stage.Advance(0.2);
            Assert.True(reverse ? wheel.Node.Rotation < from : wheel.Node.Rotation > from); // It is drawn back.
            Stage.Advance(5.4);
            Assert.Equal((run - 1, false), (ends, wheel.CheckRollState()));
            Stage.Advance(0.8);
            Assert.Equal((run, angle, value), (ends, wheel.Node.Rotation, wheel.GetTargetWedgeValue()));
        }
    }

    [Fact]
    public void It_never_leaps_nor_stands_still_and_ticks_as_each_peg_lets_the_pointer_go()
    {
        var wheel = Wheel<WheelController>();
        var (pegs, moved, longest) = (0, 0f, 0);
        wheel.SetWheelData(Eight);
        var ended = false;
        wheel.OnInitGameConfig(null, () => ended = true, () =>
        {
            // 22.5° on either side of a wedge's middle.
            var past = (-wheel.Node.Rotation + 22.5f) % 45;
            // Rotation falls as the wheel runs: at -25 the sum is 47.5 and the rest 2.5, so the
            // peg was passed 2.5° ago. The limit is the most the wheel moves in one frame, so no
            // tick comes a frame late.
            Assert.InRange(past, 0, 8.5f);
            pegs++;
        });
        wheel.SetData(30, 2);
        wheel.StartRoll();
        for (var still = 0; !ended;)
        {
            var from = wheel.Node.Rotation;
            Stage.Step();
            // The frame of the end is left out: rotation ran below zero on the way and then reads
            // 90, which would look like a leap.
            var way = ended ? 0 : Math.Abs(wheel.Node.Rotation - from);
            moved = Math.Max(moved, way);
            longest = Math.Max(longest, still = way < 0.02f ? still + 1 : 0);
        }
        Assert.InRange(moved, 8, 8.5f);
        Assert.InRange(longest, 0, 8);
        // Eight pegs a turn make this three to five turns.
        Assert.InRange(pegs, 24, 40);
    }

    [Theory]
    [InlineData(0.1, 3.5)]
    [InlineData(0.5, 3.5)]
    [InlineData(2.5, 4.5)]
    [InlineData(5, 6.2)]
    [InlineData(5.8, 6.2)]
    public void A_wheel_that_is_stopped_early_brakes_without_a_leap_and_ends_once(double stopped, double latest)
    {
        var wheel = Wheel<WheelController>();
        var (ends, speed, jerk) = (0, 0f, 0f);
        wheel.SetWheelData(Eight);
        wheel.OnInitGameConfig(null, () => ends++, null);
        // A stop before the start must do nothing, neither end the wheel nor spoil the run that
        // follows.
        wheel.StopRoll();
        wheel.SetData(30, 2);
        wheel.StartRoll();
        for (var frame = 1; frame <= latest * 60; frame++)
        {
            var from = wheel.Node.Rotation;
            if (frame == (int)(stopped * 60)) wheel.StopRoll();
            Stage.Step();
            // Leaves before the last frame is measured. In the tuple below, the right side still
            // reads the old speed, so jerk is the change of speed from one frame to the next.
            if (ends > 0) break;
            (jerk, speed) = (Math.Max(jerk, Math.Abs(from - wheel.Node.Rotation - speed)), from - wheel.Node.Rotation);
        }
        Assert.Equal((1, 90f), (ends, wheel.Node.Rotation));
        Assert.InRange(jerk, 0, 0.6f);
        // Long enough for the run's usual end to pass, which must not be reported a second time.
        Stage.Advance(6);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Values_are_multiplied_in_the_wheel_alone()
    {
        var table = new RandomStrip<long>("5,1;123456789,1");
        table.SetFlag(1, true);
        var wheel = Wheel<WheelController_Long>();
        wheel.SetWheelData(table);
        // Single precision would turn this number into 123,456,792, so without a factor it must
        // not pass through a float.
        Assert.Equal(123_456_789, wheel.GetWedgeValueByIndex(0));
        wheel.SetWheelData(table, 1.5f);
        // Setting the same table twice would give 10 if the first call had written 7 back into it.
        // 5 * 1.5 is 7.5, cut to 7.
        wheel.SetWheelData(table, 1.5f);
        wheel.SetData(0, 1);
        Assert.Equal((7, true, 5), (wheel.GetTargetWedgeValue(), wheel.GetTargetWedgeFlag(), table.GetValue(1)));
    }

    [Fact]
    public void Wedges_by_weight_are_hit_anywhere_within_them()
    {
        var wheel = Wheel<WheelController_FillAmount>();
        wheel.SetWheelData(new(string.Join(';', Enumerable.Repeat("1,7", 10))));
        wheel.SetData(1, 3);
        for (var run = 0; run < 5; run++)
        {
            wheel.StartRoll();
            Stage.Advance(6.4);
            // Ten equal weights make wedges of 36°, and the middle of index 3 is at 108. The wheel
            // may stop up to 10.8° to either side, which keeps it off the borders.
            Assert.InRange(wheel.Node.Rotation, 97.2f, 118.8f);
        }
    }
}
