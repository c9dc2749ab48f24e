using Game.Actions.Conditions;

namespace Game.Slots.Data;

/// <summary>
/// A number that a machine's class publishes while it draws, and the condition of the same name by which its file
/// chooses strips. All machines of a scene see the same value. It starts anew when a machine is entered, and a draw
/// that is thrown away leaves it as it was.
/// </summary>
public sealed class MachineMode
{
    internal const int Most = 16;

    /// <summary>The value on entering a machine.</summary>
    const int Start = -1;

    static int _count;

    readonly int _place = Interlocked.Increment(ref _count) - 1;

    /// <summary>To be made once, from a module initializer.</summary>
    /// <param name="condition">The condition's key.</param>
    /// <param name="missing">What a condition without a number compares with.</param>
    public MachineMode(string condition, int missing = -2)
    {
        if (_place >= Most) throw new InvalidOperationException($"no room for the mode {condition}");
        ConditionTable.Add(condition, value => new Is(this, value == null ? missing : Utilities.CastValueInt(value)));
    }

    // Kept as the distance from the start, so that zeroes are a machine just entered.
    public int Value
    {
        get => SlotServices.Current.Modes[_place] + Start;
        set => SlotServices.Current.Modes[_place] = value - Start;
    }

    sealed class Is(MachineMode mode, int value) : ConditionItem
    {
        public override bool IsSatisfy() => mode.Value == value;
    }
}
