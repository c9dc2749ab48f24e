using Game.Platform;

namespace Game.Core;

/// <summary>Makes a stage this game's, and ends it in order.</summary>
public static class GameStart
{
    /// <summary>The core alone: afterwards <see cref="AccountManager"/> can sign up.</summary>
    public static void Begin(Stage stage, Device device, Action<bool>? onInitComplete = null, Action<Dict>? onDeeplink = null)
    {
        Prepare(stage, device);
        QMCross.Init(onInitComplete, onDeeplink);
    }

    /// <summary>The game as the player knows it, from the start-up screen on.</summary>
    public static void Play(Stage stage, Device device)
    {
        Prepare(stage, device);
        Engine.Screens.Scenes.Of(stage).Load("Loading");
    }

    static void Prepare(Stage stage, Device device)
    {
        stage.Enter();
        stage.SetService(device);
        CloudReport.Watch(stage);
    }

    /// <summary>The window closes: everything unsaved reaches the disk first.</summary>
    public static void End(Stage stage)
    {
        stage.Enter();
        QuillmoreSdkObject.Instance.OnApplicationPause(true);
        stage.Dispose();
    }
}
