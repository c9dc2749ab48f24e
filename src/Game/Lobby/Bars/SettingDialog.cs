/*
 * Shows the player's id and the version, and ties two switches to the stored profile. Each switch
 * may be missing from a layout, in which case its setup is skipped. Every change is written to
 * UserProfile at once, so there is nothing to confirm on closing.
 */
using Engine.Controls;
using Engine.Graphics;
using Game.Audio;
using Game.Dialogs;

namespace Game.Lobby;

/// <summary>The player's id, the game's version, and the switches for sound and for other players' jackpots.</summary>
public class SettingDialog : UIDialog
{
    [Child("ContentPanel/Version")] Label Version = null!;
    [Child("ContentPanel/UID")] Label UID = null!;
    [Child("ContentPanel/Sound/Button")] Toggle? sound = null;
    [Child("ContentPanel/Jackpot/Button")] Toggle? jackpot = null;

    public override void InitUI()
    {
        base.InitUI();
        UID.Text = "UID: " + AccountManager.Instance.uid;
        Version.Text = "version: " + Device.Current.Version;
        InitSoundToggle();
        InitShowJkptWinToggle();
    }

    protected virtual void InitSoundToggle()
    {
        if (sound == null) return;
        sound.Changed.Add(on =>
        {
            AudioManager.Instance.SetAudioListenerPause(!on);
            // Stored before the message goes out, because MenuPanel reads the profile when it sets
            // its own switch.
            UserProfile.Instance.EnableSound = on;
            Stage.Bus.Send(MenuPanel.SoundEnabledChangeMsg);
            AudioEntity.Instance.PlayClickEffect();
        });
        // The handler is already attached, so the saved value is set quietly to avoid a click
        // sound and a message on opening.
        sound.SetQuietly(UserProfile.Instance.EnableSound);
    }

    protected virtual void InitShowJkptWinToggle()
    {
        if (jackpot == null) return;
        jackpot.Changed.Add(on =>
        {
            AudioEntity.Instance.PlayClickEffect();
            UserProfile.Instance.ShowJkptWin = on;
        });
        jackpot.SetQuietly(UserProfile.Instance.ShowJkptWin);
    }
}
