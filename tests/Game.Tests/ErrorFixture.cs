namespace Game.Tests;

/// <summary>Gathers errors. Those that are left at the test's end fail it.</summary>
public abstract class ErrorFixture : IDisposable
{
    protected readonly List<string> Errors = [];

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Assert.True(Errors.Count == 0, "Errors that no TakeErrors expected: " + string.Join('\n', Errors.Distinct()));
    }

    /// <summary>The errors so far, for a test that expects them.</summary>
    protected List<string> TakeErrors()
    {
        List<string> taken = [.. Errors];
        Errors.Clear();
        return taken;
    }
}
