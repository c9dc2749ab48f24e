namespace Game.Actions;

static class Safely
{
    /// <summary>Calls back, and reports what it throws.</summary>
    /// <param name="failed">What to do then instead.</param>
    public static void Call(Action? callback, string where, Action? failed = null)
    {
        if (callback == null) return;
        try
        {
            callback();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{where}:{e}");
            failed?.Invoke();
        }
    }
}
