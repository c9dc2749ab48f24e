namespace Game.Core;

/// <summary>
/// One instance per stage, made on first use through its constructor without arguments (private, usually).
/// </summary>
public static class Singleton<T> where T : class
{
    /// <param name="needClear">False for the few that outlive sign-ups.</param>
    public static T getInstance(bool needClear = true) => Session.Current.Get<T>(lasting: !needClear);

    public static void Clear() => Session.Current.Drop<T>();
}
