using Game.Platform;

namespace Game.Core;

/// <summary>Makes a stage this game's, and ends it in order.</summary>
public static class GameStart
{
    /// <summary>Before the first scene. Afterwards <see cref="AccountManager"/> can sign up.</summary>
    public static void Begin(Stage stage, Device device, Action<bool>? onInitComplete = null, Action<Dict>? onDeeplink = null)
    {
        stage.Enter();
        stage.SetService(device);
        CloudReport.Watch(stage);
        QMCross.Init(onInitComplete, onDeeplink);
    }

    /// <summary>The window closes: everything unsaved reaches the disk first.</summary>
    public static void End(Stage stage)
    {
        stage.Enter();
        QuillmoreSdkObject.Instance.OnApplicationPause(true);
        stage.Dispose();
    }
}
