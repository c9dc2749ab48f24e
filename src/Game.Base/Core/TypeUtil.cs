using System.Collections.Concurrent;
using System.Reflection;

namespace Game.Core;

/// <summary>
/// Objects by name. Configuration names the classes of actions, conditions, awards, machine data and the like; only
/// classes registered here can be made. Each feature registers its own, from a module initializer in its own file:
/// <code>
/// [ModuleInitializer]
/// internal static void Register() => TypeUtil.Register&lt;LevelCondition&gt;("Condition.");
/// </code>
/// </summary>
public static partial class TypeUtil
{
    static readonly ConcurrentDictionary<string, Func<object?[], object>> Factories = new(StringComparer.Ordinal);

    /// <summary>
    /// The platform that configuration and resources are built for; entries with one value per platform use it as key.
    /// </summary>
    public const string OSNameBulid = "Android";

    /// <summary>The platform this runs on.</summary>
    public static string OSName { get; } =
        OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "OSX" : OperatingSystem.IsAndroid()
            ? "Android" : "Unknown";

    /// <summary>
    /// Names the class <paramref name="nameSpace"/> (with its trailing point) + <paramref name="className"/>, by
    /// default the class's own name.
    /// </summary>
    public static void Register<T>(string nameSpace = "", string? className = null) where T : class =>
        Register(nameSpace + (className ?? typeof(T).Name), arguments => (T)Make(typeof(T), arguments));

    public static void Register<T>(string fullName, Func<object?[], T> make) where T : class
    {
        if (!Factories.TryAdd(fullName, make))
            throw new InvalidOperationException($"Two classes are registered as \"{fullName}\".");
    }

    public static bool IsRegistered(string fullName) => Factories.ContainsKey(fullName);

    /// <summary>A new object of the class with this exact name; its constructor is chosen by the arguments.</summary>
    /// <exception cref="TypeLoadException">No class has this name.</exception>
    /// <exception cref="MissingMethodException">No constructor takes these arguments.</exception>
    /// <exception cref="InvalidCastException">The class isn't a <typeparamref name="T"/>.</exception>
    public static T GetInstanceByName<T>(string classFullName, object?[] parameters) where T : class
    {
        if (!Factories.TryGetValue(classFullName, out var make))
            throw new TypeLoadException($"No class is registered as \"{classFullName}\".");
        var made = make(parameters);
        return made as T ?? throw new InvalidCastException($"\"{classFullName}\" isn't a {typeof(T).Name}.");
    }

    public static T GetInstanceByName<T>(string classFullName) where T : class =>
        GetInstanceByName<T>(classFullName, []);

    /// <param name="para">The constructor's one argument, also when it is null.</param>
    public static T GetInstanceByName<T>(string fullClassName, object? para) where T : class =>
        GetInstanceByName<T>(fullClassName, [para]);

    /// <param name="nameSpace">With its trailing point.</param>
    /// <param name="para">The constructor's one argument, also when it is null.</param>
    public static T GetInstanceByName<T>(string nameSpace, string className, object? para) where T : class =>
        GetInstanceByName<T>(nameSpace + className, [para]);

    static object Make(Type type, object?[] arguments) => Activator.CreateInstance(type,
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DoNotWrapExceptions, null,
            arguments, null)!;
}
