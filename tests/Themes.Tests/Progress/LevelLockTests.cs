/*
 * Checks that features which hang on the bet lock when the level rises and the bet stays as it
 * was. BetJustEnough picks a bet that suffices at level 199, LevelUp moves to 200, and a tap on
 * the jackpot ladder must then raise the bet and unlock it.
 */
using Game.Account;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Themes.Tests.Progress;

/// <summary>With a higher bet open, other places ask for more: what the bet no longer reaches locks.</summary>
public sealed class LevelLockTests
{
    [Fact]
    public void What_hangs_on_the_level_locks_with_a_level_up_and_opens_with_a_tap() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 199 }, game =>
        {
            const string Meter = "Base/CollectSymbolPanel/LockPanel";
            game.Enter("VevedirerAririror");
            BetJustEnough(8);
            Assert.False(game.Shows(Meter));
            LevelUp(game, 200);
            Assert.True(game.Shows(Meter));

            foreach (var machine in (string[])["VuzurevoVavoviri", "RizirozOzorIredAzor", "VodOrevozAzazov"])
            {
                // Back to 199 first, or the bet chosen below would already be measured against
                // level 200.
                LevelUp(game, 199);
                game.Enter(machine);
                BetJustEnough(10);
                var jackpots = (OnJackpotProcess)game.Machine.machineController.onJackpotProcess!;
                Assert.True(jackpots.GetJackpotEnable(0));
                LevelUp(game, 200);
                Assert.Equal("lock", jackpots.GetProcessItem(0)!.currentAniTrigger);
                var bet = game.Machine.currentBetNumber;
                game.Click("Ladder/Steps/Grand");
                Assert.Equal((true, true), (game.Machine.currentBetNumber > bet, jackpots.GetJackpotEnable(0)));
            }
        });

    static void BetJustEnough(int steps)
    {
        // The profile's bet is set first; the controller is then told to take up the change.
        UserProfile.Instance.currentBetNumber = BetConfig.GetInstance().MaxSubBetForCurrentLevel(steps);
        SlotController.Current!.SetCurrentBetNumber();
    }

    static void LevelUp(PlayedGame game, int level)
    {
        // The level is set directly, so the message must be sent by hand for the scene to react,
        // and the wait gives it time.
        UserProfile.Instance.lv = level;
        game.Stage.Bus.Send("LevelChangeMsg");
        game.Wait(0.2);
    }
}
