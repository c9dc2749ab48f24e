/*
 * Restarts a game whose sound is switched off and, as its onlooker, notes whether the mixer was
 * unpaused at any look.
 */
using Engine.Audio;
using Game.Account;
using Game.Audio;
using Game.Dialogs;

namespace Game.Tests.Audio;

public sealed class QuietStartTests : IOnlooker
{
    bool _sounds;

    /// <summary>The start-up screen has notices and buttons that would sound.</summary>
    [Fact]
    public void Sound_that_is_switched_off_stays_off_from_the_first_frame_on()
    {
        using var game = new PlayedGame(Seat.Newcomer with { Onlooker = this });
        UserProfile.Instance.EnableSound = false;
        AudioManager.Instance.SetAudioListenerPause(true);
        // Forgets what was noted before the switch, so that the restart alone is judged.
        _sounds = false;
        game.Restart();
        Assert.False(_sounds);
    }

    void IOnlooker.Meets(PlayedGame game, UIDialog dialog, bool wanted) { }
    void IOnlooker.Picture(PlayedGame game, string title) { }
    /// <summary>
    /// Once set, the flag stays set.
    /// </summary>
    void IOnlooker.Sees(PlayedGame game) => _sounds |= !AudioMixer.Of(game.Stage).Paused;
}
