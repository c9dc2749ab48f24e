using System.Globalization;

namespace Support;

/// <summary>Splits a command line into plain words and options of the form "--name value".</summary>
public sealed class Arguments
{
    private readonly Dictionary<string, string> options = [];

    /// <param name="args">The command's arguments.</param>
    /// <param name="known">The options it knows; one that ends in "!" takes no value.</param>
    public Arguments(string[] args, params string[] known)
    {
        for (var i = 0; i < args.Length; i++)
        {
            if (!args[i].StartsWith("--", StringComparison.Ordinal))
            {
                Words.Add(args[i]);
                continue;
            }
            var name = args[i][2..];
            if (known.Contains(name + "!"))
                options[name] = "";
            else if (!known.Contains(name))
                throw new UsageException($"unknown option --{name}");
            else if (++i == args.Length)
                throw new UsageException($"--{name} needs a value");
            else
                options[name] = args[i];
        }
    }

    public List<string> Words { get; } = [];

    public bool Has(string name) => options.ContainsKey(name);

    public string Text(string name, string fallback) => options.GetValueOrDefault(name, fallback);

    /// <summary>Accepts 10000000, 10_000_000 and 1e7.</summary>
    public long Number(string name, long fallback)
    {
        if (!options.TryGetValue(name, out var text))
            return fallback;
        return decimal.TryParse(text.Replace("_", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? (long)value
            : throw new UsageException($"--{name} needs a number, not '{text}'");
    }
}
