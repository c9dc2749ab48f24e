/*
 * Checks that a spin blocked by a step that never finishes is ended by the stall watch, pays its
 * win and leaves one error. The blocked step is either the held reels or a post-run process that
 * does nothing.
 */
using Engine.Controls;
using Game.Account;
using Game.Slots.Bonus;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

public sealed class StallTests : MachineFixture
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_step_that_never_ends_is_reported_and_the_spin_ends_with_its_win(bool reelsHeld)
    {
        Open();
        // It can be tapped at any time, so the spin doesn't wait for that.
        Machine.Node.Add(new Button()).Clicked.Add(static () => { });
        if (reelsHeld) Machine.HoldReels(10_000);
        else Machine.onPostRunProcess = Machine.Node.Add(new Endless());
        Draw(("Cherry Cherry Cherry Lemon Bell/Lemon Bell Orange Melon Seven/Bell Orange Lemon Seven Melon",
            record => record.lwb = 2));
        Assert.True(Scene.DoSpin());
        Assert.InRange(Until(() => !State.spinning, 200), StallWatch.Patience, StallWatch.Patience + 15);
        // The win of 2 bets of 1,000 less the stake of 1,000 adds 1,000 to 100,000.
        Assert.Equal(101_000, UserProfile.Instance.coin);
        Assert.Contains("stood still", Assert.Single(TakeErrors()));
    }

    sealed class Endless : OnPostRunProcess
    {
        public override void PlayAnimation() { }
    }
}
