/*
 * Opens and closes the menu by scaling it, and holds the sound switch and the inbox badge. Touches
 * outside send a message instead of closing it directly; MenuButton hears it and calls
 * CloseMenuPanel. Opening and closing both go through SwitchMenu, which lets one movement finish
 * before another can start.
 */
using Engine.Animation;
using Engine.Controls;
using Engine.Input;
using Game.Actions;
using Game.Audio;
using Game.Social.Rating;

namespace Game.Lobby;

/// <summary>The menu that drops from its button: settings, inbox, rating, and the switch for sound.</summary>
public sealed class MenuPanel : Component
{
    public const string SoundEnabledChangeMsg = "SoundEnabledChangeMsg",
        TouchCloseMenuPanelMsg = "TouchCloseMenuPanelMsg";

    [Child("SoundPanel/Button")] Toggle mSoundToggleButton = null!;
    [Child("BtnInbox/Badge")] RedPointUI? RedPoint = null;

    Motion? tweener;

    public bool IsOpenState { get; private set; }

    /// <summary>It opens or closes just now.</summary>
    public bool PlayOnce { get; private set; }

    protected override void Created()
    {
        // Starts at size zero, from which the first opening grows.
        Node.Scale = default;
        // Set before the handler is added, so showing the saved choice plays no click; the next
        // line applies it to the audio.
        mSoundToggleButton.SetQuietly(UserProfile.Instance.EnableSound);
        AudioManager.Instance.SetAudioListenerPause(!UserProfile.Instance.EnableSound);
        mSoundToggleButton.Changed.Add(on =>
        {
            AudioManager.Instance.SetAudioListenerPause(!on);
            UserProfile.Instance.EnableSound = on;
            AudioEntity.Instance.PlayClickEffect();
        });
        PointerRelay.Of(Node.Find("Around")!).Clicked.Add(_ => Stage.Bus.Send(TouchCloseMenuPanelMsg));
        Listen(SoundEnabledChangeMsg, OnSoundEnabledChangeMsg);
        Listen(EventManager.UpdateInboxMsg, UpdateInbox);
        UpdateInbox();
        Node.ActiveSelf = false;
    }

    /// <summary>A touch that ends in a dialog closes the menu too.</summary>
    protected override void Update()
    {
        var input = InputService.Of(Stage);
        // Touches on the menu itself are left out, or its own buttons would close it.
        if (IsOpenState && input.Pointer.Ended && !IsClickMenuPanel(input)) Stage.Bus.Send(TouchCloseMenuPanelMsg);
    }

    bool IsClickMenuPanel(InputService input) =>
        input.Pointer.Over is { } over && over.IsUnder(Node);

    public void OnSoundEnabledChangeMsg() => mSoundToggleButton.IsOn = UserProfile.Instance.EnableSound;

    public void UpdateInbox() => RedPoint?.RefreshUI(EventManager.Instance.GetInboxQmEventCount());

    public void OpenMenuPanel()
    {
        MonoFun.FindSceneObjectAndSetActive(Node, "BtnRate", VersionRateManager.HasStorePage);
        // The node was switched off at the last close and must be active again for the growing to
        // be seen.
        if (!IsOpenState) Node.ActiveSelf = true;
        SwitchMenu(1, ActionCurve.EaseOutBack);
    }

    public void CloseMenuPanel() => SwitchMenu(0.001f, ActionCurve.EaseInBack);

    void SwitchMenu(float end, ActionCurve ease)
    {
        // Calls during a movement are dropped, not queued.
        if (PlayOnce) return;
        PlayOnce = true;
        tweener?.Kill();
        tweener = Tween.To(() => Node.Scale.X, end, 0.25f, size => Node.Scale = new(size), ease, end: () =>
        {
            PlayOnce = false;
            // The state flips only at the end of the movement. A click 0.1 seconds into opening
            // still finds IsOpenState false and asks to open again, which PlayOnce drops.
            IsOpenState = !IsOpenState;
            // Switched off only after shrinking, so the closing stays visible.
            if (!IsOpenState) Node.ActiveSelf = false;
        }, owner: this);
    }
}
