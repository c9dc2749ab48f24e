namespace Game.Slots.Data;

/// <summary>
/// How a data set's lines are looked through quickly. Worked out once for a machine: every switch between free spins
/// and the normal game makes new machine data.
/// </summary>
internal sealed class LinePlan
{
    private readonly Type _type;
    private readonly LineTable _table;

    public readonly LineSieve Sieve;

    /// <summary>
    /// The lines as places in the grid laid out flat; null for machines that read their lines in their own way.
    /// </summary>
    public readonly int[][]? Lines;

    private LinePlan(MachineData data)
    {
        _type = data.GetType();
        _table = data.lineTable;
        Sieve = new LineSieve(data.payTable, data.itemManager);
        var lenths = data.machineSubConfig.GetLenths();
        if (!IsOwn(data.GetResultByLine) || !IsOwn(data.CreateLineExtendWin) || data.machineSubConfig.IsGridModle()
            || !_table.Lines.TrueForAll(l =>
                l.RowNumbers().Zip(lenths).All(c => c.First >= 0 && c.First < c.Second))) return;
        Lines = [.. _table.Lines.Select(l =>
            l.RowNumbers().Take(lenths.Count).Select((row, r) => row + lenths.Take(r).Sum()).ToArray())];
    }

    public static LinePlan Of(MachineData data, string dataName)
    {
        var plans = data.machineConfig.LinePlans;
        if (!plans.TryGetValue(dataName, out var plan) || plan._type != data.GetType() || !plan.Reads(data.lineTable))
            plans[dataName] = plan = new LinePlan(data);
        return plan;
    }

    // Tables without lines are made anew for everyone who asks.
    private bool Reads(LineTable table) =>
        table == _table || table.TotalPayLineCount() == 0 && _table.TotalPayLineCount() == 0;

    private static bool IsOwn(Delegate step) => step.Method.DeclaringType == typeof(MachineData);
}
