using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Animation;
using Engine.Graphics;
using Engine.Screens;
using Game.Audio;

namespace Game.Slots.Runtime;

/// <summary>
/// Makes ready what a first win needs, while the player looks at a machine that was just opened: else the picture would
/// halt at the very moment of a big win.
/// </summary>
static class Rehearsal
{
    /// <summary>The namespaces whose code a win runs through.</summary>
    static readonly string[] Needed =
    [
        "Engine.Animation", "Engine.Audio", "Engine.Graphics", "Engine.Timing", "Game.Audio", "Game.Dialogs", "Game.UI",
        "Game.Slots.Runtime", "Game.Slots.Panels", "Game.Slots.Kit", "Game.Slots.Data.Twin",
        "Game.Slots.Design.MachineSimulator",
    ];

    static readonly Lazy<Task> Code = new(() => Task.Run(Compile));

    public static IEnumerator Play()
    {
        var renderer = SceneRenderer.Of(Stage.Current);
        // Without a window there is nothing to halt.
        yield return Wait.Until(() => renderer.HasDrawn);
        _ = Code.Value;
        AudioEntity.Instance.PrepareSpin();
        var library = ScreenLibrary.Of(Stage.Current);
        foreach (var name in MachineDialogs.Names)
        {
            var reading = Task.Run(() => library.Find(name));
            yield return Wait.Until(() => reading.IsCompleted);
            yield return Wait.Seconds(0.2);
            if (!Templates.Has(name) || Templates.Load(name) is not { } tree) continue;
            tree.Get<Panels.MachineDress>()?.Dress();
            renderer.Prepare(tree);
            foreach (var animator in tree.GetAllBelow<Animator>()) ClipLibrary.Of(Stage.Current).Find(animator.Clips);
        }
    }

    /// <summary>Some thousand methods in half a second, on another thread.</summary>
    static void Compile()
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Static
            | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in new[] { typeof(Rehearsal), typeof(Data.MachineData), typeof(GameHooks), typeof(Component) }
            .Select(static type => type.Assembly).SelectMany(a => a.GetTypes()))
        {
            if (type.ContainsGenericParameters || type.IsInterface || !Array.Exists(Needed, type.FullName!.StartsWith))
                continue;
            foreach (var method in type.GetMethods(own).Concat<MethodBase>(type.GetConstructors(own)))
                if (!method.ContainsGenericParameters && method.GetMethodBody() != null)
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
