using Engine.Graphics;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>
/// The small marks that events put on machines' cards: a medal to be won, a challenge, lucky cards. An event adds its
/// own from its module initializer, and sends <see cref="ChangedMsg"/> when other machines get it.
/// <code>CardMarks.Add(10, "medal", machine => MedalManager.Instance.CheckMachineHasMedal(machine.name));</code>
/// </summary>
public sealed class CardMarks : Component
{
    public const string ChangedMsg = "SwitchMissionChallengeMachineMsg";

    static readonly HookTable<(MachineConfig Machine, List<string> Pictures)> Table = new("card marks");

    MachineConfig? _machine;

    /// <param name="place">Lower ones stand higher on the card.</param>
    public static void Add(int place, string picture, Func<MachineConfig, bool> has) => Table.Add(place, picture,
        card =>
    {
        if (has(card.Machine)) card.Pictures.Add(picture);
    });

    protected override void Created() => Listen(ChangedMsg, () => Show(_machine));

    public void Show(MachineConfig? machine)
    {
        var pictures = new List<string>();
        if ((_machine = machine) != null) Table.Run((_machine, pictures));
        for (var i = 0; i < Node.Children.Count; i++)
        {
            Node.Children[i].ActiveSelf = i < pictures.Count;
            if (i < pictures.Count) MonoFun.SetImage_Texture(Node.Children[i].Get<Image>("Icon"), pictures[i]);
        }
    }
}
