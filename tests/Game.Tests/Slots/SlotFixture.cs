using Game.Data;
using Game.Slots.Data;

namespace Game.Tests.Slots;

/// <summary>
/// The slot mathematics with nothing around it, and a chance that the test writes. In its texts ' stands for ".
/// </summary>
public abstract class SlotFixture : IDisposable
{
    private readonly IDisposable _use;

    protected readonly SlotServices Services = new() { Random = new SlotRandom(1) };

    protected SlotFixture()
    {
        _use = Services.Use();
        Configure("'LineTables': {'Three': ['1,1,1', '0,0,0', '2,2,2'], 'One': ['1,1,1']}");
        Services.Machines.SetLineTables();
    }

    public void Dispose()
    {
        _use.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Dict Tree(string text) => (Dict)Json.Parse("{" + text.Replace('\'', '"') + "}")!;

    protected void Configure(string text) => DictionaryUtil.MergeDictionary(Services.Config, Tree(text));

    /// <summary>The next draws; afterwards 0.</summary>
    protected void Draw(params int[] draws) => Services.Random = new Script(draws);

    /// <summary>
    /// Symbols 1 to 4, wilds 7 (doubles), 8 (triples) and 9 (adds 2), 5 counts twice, -1 is the blank.
    /// </summary>
    internal const string Attributes = """
        'Blank': {}, 'A': {'Index': 1}, 'B': {'Index': 2}, 'C': {'Index': 3}, 'D': {'Index': 4, 'ReplaceIndex': 3},
        'Double': {'Index': 5, 'Weights': 2}, 'Coin': {'Index': 6, 'IsLock': true, 'TB': 5},
        'W': {'Index': 7, 'IsWild': true, 'Mutipler': 2}, 'W3': {'Index': 8, 'IsWild': true, 'Mutipler': 3},
        'Plus': {'Index': 9, 'IsWild': true, 'IsAdd': true, 'Mutipler': 2}
        """;

    protected static ItemManager Symbols() => new(Tree(Attributes));

    private sealed class Script(int[] draws) : Random
    {
        private int _at;

        public override int Next(int maxValue) => _at < draws.Length ? draws[_at++] : 0;
        public override double NextDouble() => Next(0) / 10000.0;
        public override float NextSingle() => (float)NextDouble();
    }
}
