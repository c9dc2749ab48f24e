/*
 * Parses every entry of a line table section once, at construction, and then hands out those
 * shared instances by name.
 */
namespace Game.Slots.Data;

/// <summary>The line tables of the server's configuration.</summary>
public sealed class LineTableConfig
{
    public const string LINE_TABLES_KEY = "LineTables";

    public readonly OrderedDictionary<string, LineTable> lineTables = [];

    public LineTableConfig() : this(DictionaryUtil.GetDictionaryValue(SlotServices.Current.Config, LINE_TABLES_KEY)) { }

    public LineTableConfig(Dict? section)
    {
        // A null section leaves the list empty. An error in a table is reported under the
        // section's key and the table's name.
        foreach (var (name, lines) in section ?? [])
            lineTables[name] = MachineFileException.In($"{LINE_TABLES_KEY}/{name}",
                () => LineTable.ParseLineTable(name, Utilities.ListObjectToListString(lines as List<object?>)));
    }

    /// <summary>"CountSymbol" always gives a new table of that type.</summary>
    public LineTable GetLineTable(string name)
    {
        // Tested before the lookup, so a configured table called "CountSymbol" is not returned
        // here.
        if (name == nameof(LineTable.TableType.CountSymbol)) return new LineTable(LineTable.TableType.CountSymbol);
        return lineTables.TryGetValue(name, out var table)
            ? table : throw new ArgumentException("can't find line table:" + name);
    }
}
