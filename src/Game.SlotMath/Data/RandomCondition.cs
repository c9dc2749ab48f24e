using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Game.Slots.Data;

/// <summary>Drawn anew each time: "1,3" holds once in four.</summary>
public sealed class RandomCondition : ConditionItem
{
    readonly List<int> region;
    readonly int total;

    [ModuleInitializer]
    internal static void Register() => ConditionTable.Add("Random", static value => new RandomCondition(value));

    public RandomCondition(object? value)
    {
        region = Utilities.CommaSeparateToListInt((string)value!);
        total = region[0] + region[1];
    }

    // The machines' chance, which is the stage's unless a machine is played without one.
    public override bool IsSatisfy() => total > 0 && SlotServices.Current.Random.Next(total) < region[0];
}
