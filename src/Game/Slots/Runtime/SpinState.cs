namespace Game.Slots.Runtime;

/// <summary>Counts spins over all machines, until the server starts the count anew.</summary>
public sealed class SpinState
{
    int spinCount;

    SpinState() { }

    public static SpinState GetInstance() => Singleton<SpinState>.getInstance(needClear: false);

    public void OnSpin() => spinCount++;
    public int GetStateSpinCount() => spinCount;

    public void ChangeState()
    {
        CloudReport.LogEvent("ChangeSpinState");
        spinCount = 0;
    }
}
