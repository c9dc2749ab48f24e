using Game.Core;

namespace Game.Tests.Slots.Runtime;

public sealed class SpinTests : MachineFixture
{
    [Fact]
    public void A_spin_stops_on_the_drawn_result()
    {
        Open();
        for (var i = 0; i < 30; i++)
        {
            Assert.True(Scene.DoSpin());
            Assert.False(Scene.DoSpin());
            Until(() => !State.spinning);
            var drawn = Machine.machineData.awardProcess.getFirstDisplaySymbols();
            for (var reel = 0; reel < 5; reel++)
            {
                var cells = Machine.Reels[reel].positionMap;
                Assert.Equal(drawn[reel], Enumerable.Range(0, 3).Select(row => cells[row].symbolValue));
                for (var row = 0; row < 3; row++) Assert.Equal(row / 3f, cells[row].Bottom, 4);
            }
        }
        Assert.Empty(Errors);
    }
}
