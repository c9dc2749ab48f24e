using Engine.Audio;

namespace Game.Startup;

/// <summary>Makes a stage this game's, and ends it in order.</summary>
public static class GameStart
{
    /// <summary>The core alone: afterwards <see cref="AccountManager"/> can sign up.</summary>
    public static void Begin(Stage stage, Device device, Action<bool>? onInitComplete = null,
        Action<Dict>? onDeeplink = null)
    {
        Prepare(stage, device);
        QMCross.Init(onInitComplete, onDeeplink);
    }

    /// <summary>The game as the player knows it, from the start-up screen on.</summary>
    public static void Play(Stage stage, Device device)
    {
        Prepare(stage, device);
        // The notices of the start-up screen sound too.
        Audio.AudioManager.Instance.SetAudioListenerPause(!UserProfile.Instance.EnableSound);
        Engine.Screens.Scenes.Of(stage).Load("Loading");
    }

    static void Prepare(Stage stage, Device device)
    {
        stage.Enter();
        stage.SetService(device);
        CloudReport.Watch(stage);
    }

    /// <summary>
    /// The window is minimised, or back. A resting game is silent, and everything unsaved has reached the disk.
    /// </summary>
    public static void Rest(Stage stage, bool resting)
    {
        stage.Enter();
        AudioMixer.Of(stage).Resting = stage.Clock.Resting = resting;
        QuillmoreSdkObject.Instance.OnApplicationPause(resting);
    }

    /// <summary>The player comes back from another window, such as a browser that the game has opened.</summary>
    public static void Return(Stage stage)
    {
        stage.Enter();
        stage.Bus.Send(Social.Rating.VersionRateManager.ReturnMsg);
    }

    /// <summary>The window closes.</summary>
    public static void End(Stage stage)
    {
        Rest(stage, true);
        stage.Dispose();
    }
}
