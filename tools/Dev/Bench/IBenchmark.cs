namespace Dev.Bench;

/// <summary>Measures one or more values; it is listed in BenchCommand.</summary>
public interface IBenchmark
{
    /// <summary>The part of its values' names before the dot, such as "math" for "math.ratio".</summary>
    string Name { get; }

    /// <summary>Each value has one line: name, colon, number.</summary>
    IEnumerable<(string Name, double Value)> Run();
}
