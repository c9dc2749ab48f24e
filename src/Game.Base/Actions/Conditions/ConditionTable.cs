using System.Runtime.CompilerServices;

namespace Game.Actions.Conditions;

/// <summary>
/// The conditions that configuration can name. Each feature adds its own, from a module initializer in its own file:
/// <code>ConditionTable.Region("Level", () => UserProfile.Instance.lv);</code>
/// </summary>
public static class ConditionTable
{
    public const string Prefix = "Condition.";

    [ModuleInitializer]
    internal static void Register()
    {
        Add("Switch", static value => new Switch(value));
        Add("Region", static value => new Region(value));
        Add("UserTag", static value => new UserTag(value));
    }

    public static bool Has(string key) => TypeUtil.IsRegistered(Prefix + key);

    /// <param name="make">Takes the configured value; an error means that the condition never holds.</param>
    public static void Add(string key, Func<object?, ConditionItem> make) =>
        TypeUtil.Register(Prefix + key, arguments => make(arguments[0]));

    /// <summary>Holds with the test, where it is configured true.</summary>
    public static void Switch(string key, Func<bool> test) => Add(key, value => new Switch(value, test));

    /// <summary>Holds with the test, whatever is configured.</summary>
    public static void Test(string key, Func<bool> test) => Add(key, _ => new Switch(true, test));

    /// <summary>Holds with a test of the configured whole number.</summary>
    public static void Number(string key, long otherwise, Func<long, bool> test) => Add(key, value =>
    {
        var number = Utilities.CastValueLong(value, otherwise);
        return new Switch(true, () => test(number));
    });

    /// <summary>Holds while the measure lies between the configured bounds.</summary>
    public static void Region(string key, Func<float> measure) => Add(key, value => new Region(value, measure));
}
