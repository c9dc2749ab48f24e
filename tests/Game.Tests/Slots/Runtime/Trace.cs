/*
 * Runs one spin with hand-set reel motion for 80 stage steps and writes how far the first reel
 * moved in each to a text file; it asserts nothing.
 */
using Game.Slots.Runtime;
namespace Game.Tests.Slots.Runtime;
public sealed class TraceTests : MachineFixture
{
    [Fact]
    public void Trace()
    {
        Open(reels: n => { var g = n.Get<GameConfigs>()!;
          g.runningStateV=8; g.stopV=8; g.landV=2.2f; g.addTimeWhenReelIncrease=0.25f; g.firstReelRuntime=0.55f; g.pullBackDistace=0.12f; g.pullBackTime=0.12f; g.runA=90;
          g.backDistace=0.15f; g.runBackDownV=0.5f; g.backDownA=45; g.runBackUpV=0.06f; g.backUpA=2.4f; });
        for (var i = 0; i < 200; i++) Stage.Step();
        Scene.DoSpin();
        var w = new StringWriter();
        var last = Machine.Reels[0].Elements.ToDictionary(c => c, c => c.Bottom);
        for (var i = 0; i < 80; i++)
        {
            Stage.Step();
            // Takes the smallest move, so an element that jumps to the other end of the reel
            // doesn't count; last must hold the same elements.
            var moved = Machine.Reels[0].Elements.Select(c => (c.Bottom - last[c]) * 406).OrderBy(Math.Abs).First();
            last = Machine.Reels[0].Elements.ToDictionary(c => c, c => c.Bottom);
            w.Write($"{i}:{moved:0.0} ");
        }
        w.WriteLine();
        File.WriteAllText("/tmp/trace.txt", w.ToString());
    }
}
