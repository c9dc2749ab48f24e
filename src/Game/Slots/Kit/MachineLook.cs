using Engine.Screens;

namespace Game.Slots.Kit;

/// <summary>The parts of a machine's screen that stand for it elsewhere too.</summary>
public static class MachineLook
{
    /// <summary>As a picture's name; empty for a machine without one.</summary>
    public static string Logo(string machine)
    {
        if (Screens.UseAt(machine, "Machine/Panel/Logo") is not { } use) return "";
        // A bare name would be taken for a file's.
        return use.Values.Count == 0 && Screens.Find(use) is { Size: var size }
            ? FormattableString.Invariant($"{use}#{size.X:0}x{size.Y:0}")
            : use.ToString();
    }

    /// <summary>
    /// A new frame of its kind and material, around an empty "Reels"; nothing for a machine that names none.
    /// </summary>
    public static Node? Frame(string machine) =>
        Screens.UseAt(machine, "Machine/Panel/Frame") is { } use ? Screens.Find(use)?.Build() : null;

    static ScreenLibrary Screens => ScreenLibrary.Of(Stage.Current);
}
