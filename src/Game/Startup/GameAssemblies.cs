using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Screens;

namespace Game.Startup;

/// <summary>
/// The game with its machines and events. Nothing refers to these by type, so nothing else would load them.
/// </summary>
public static class GameAssemblies
{
    /// <summary>The game's own three, from the lowest up.</summary>
    public static IReadOnlyList<Assembly> Own { get; } =
        [typeof(GameHooks).Assembly, typeof(Slots.Data.MachineData).Assembly, typeof(GameAssemblies).Assembly];

    static readonly Lazy<bool> Loaded = new(() =>
    {
        foreach (var assembly in Own.Concat([Assembly.Load("Themes"), Assembly.Load("Events")]))
        {
            RuntimeHelpers.RunModuleConstructor(assembly.ManifestModule.ModuleHandle);
            Vocabulary.Standard.Add(assembly);
        }
        return true;
    });

    /// <summary>
    /// Lets each add its rows to the tables and its classes to the screens' words. Every program calls this first.
    /// </summary>
    public static void Load() => _ = Loaded.Value;
}
