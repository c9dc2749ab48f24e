namespace Dev;

/// <summary>One command of ./dev; it is listed in Program.cs.</summary>
public interface ICommand
{
    string Name { get; }

    /// <summary>The arguments, as the help shows them.</summary>
    string Usage { get; }

    string Summary { get; }

    /// <summary>Answers the exit code. The working directory is the repo's root.</summary>
    int Run(string[] args);
}
