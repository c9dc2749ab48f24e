using System.Runtime.CompilerServices;
using Engine.Messaging;
using Game.Startup;

/// <summary>
/// Part of every test project that knows the game: tests meet it with all machines and events, as players do.
/// </summary>
static class Loading
{
    [ModuleInitializer]
    internal static void Load()
    {
        MessageBus.Strict = true;
        GameAssemblies.Load();
    }
}
