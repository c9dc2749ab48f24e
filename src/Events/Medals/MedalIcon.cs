using Game.Lobby;

namespace Events.Medals;

/// <summary>A medal on its ribbon, in the metal of its level, with a picture struck into it.</summary>
public sealed class MedalIcon : Component
{
    /// <summary>The last is that of a machine whose medals are all won.</summary>
    static readonly string[] Metals = ["bronze", "silver", "medalGold", "medalDiamond"];

    /// <param name="level">Below 0 for a medal that isn't won.</param>
    public void Show(int level, string picture)
    {
        var metal = level < 0 ? "medalBlank" : Metals[Math.Min(level, Metals.Length - 1)];
        Node.Get<Image>("Disc")!.Palette = Node.Get<Image>("Disc/Face")!.Palette = metal;
        MonoFun.FindImageAndSetTexture(Node, "Disc/Picture", picture);
    }

    /// <summary>The medal that a machine has come to, with the machine's hero on it.</summary>
    public void Show(MachineMedal medal) => Show(
        medal.IsFull() ? Metals.Length - 1 : MedalManager.Instance.GetCurrentMedalLevel(medal),
        MachineArt.Of(medal.name).Picture(0));
}
