/*
 * Checks which looping sounds are heard while a respin waits for a slow answer. The answer is
 * delayed, the sound is switched off and on during the start, and a dialog is opened and closed in
 * the middle. Heard is read frame by frame until the reels stop.
 */
using Game.Audio;
using Game.Slots.Runtime;
using Support;

namespace Themes.Tests.Locks;

public sealed class LateAnswerTests
{
    /// <summary>What plays as long as reels run, by name.</summary>
    static string Heard => string.Join(' ', AudioManager.Instance.EffectAudioSourceQueue
        .Where(static player => player.Playing && player.Clip!.HeldFrom != null)
        .Select(static player => player.Clip!.Name).Order(StringComparer.Ordinal));

    /// <summary>The tension of a respin begins with it, and the answer takes ten seconds.</summary>
    [Fact]
    public void A_tense_reel_is_heard_until_it_lands_but_not_under_a_dialog() => PlayedGame.Run(Seat.Seasoned,
        static game =>
    {
        game.Enter("VodOrevozAzazov");
        var machine = game.Machine.machineController;
        machine.machineData.Next("Walrus;Blank;Walrus;Blank");
        game.StartSpin();
        game.FinishSpin(() => machine.machineData.awardProcess.trs);
        game.Lag = static () => (300, 300);
        // Switched off as they start, sound comes back while they run.
        AudioManager.Instance.SetAudioListenerPause(true);
        // Both conditions are needed: the first spin may still be running its course before the
        // respin.
        game.FinishSpin(() => game.Machine.currentIsRespin && machine.State == GameState.RUNNING);
        AudioManager.Instance.SetAudioListenerPause(false);
        for (var frame = 0; machine.State == GameState.RUNNING; frame++)
        {
            // The frame count shares the assertion so that reels which never stop fail at frame
            // 700 instead of hanging.
            Assert.Equal(("Anticipation ReelSpin1", true), (Heard, frame < 700));
            game.Step();
            if (frame != 100) continue;
            game.Lag = null;
            game.Click("TopBar/Middle/Coins/BtnBuy");
            // The dialog must silence both loops at once; the next pass of the loop then proves
            // that they came back on closing.
            Assert.Equal("", Heard);
            game.CloseDialogs();
        }
        // The tension ends before the spin sound does, while the reels are still stopping.
        game.Until(static () => Heard == "ReelSpin1");
        Assert.Equal(GameState.STOPPING, machine.State);
        game.Until(() => machine.State == GameState.READY);
        Assert.Equal("", Heard);
    });
}
