using Game.Lobby;

namespace Events.Medals.Machine;

/// <summary>The medal that the open machine has come to, and how many of its medals are won.</summary>
public class MedalCurrentItem : Component
{
    protected override void Created()
    {
        if (MedalManager.Instance.GetMachineMedalByName(MedalManager.Machine) is not { } medal) return;
        Node.Get<MedalIcon>("MedalIcon")!.Show(medal);
        Node.Get<Slider>("Slider")!.Part = medal.GetMedalProgress();
        Node.Write("Text", medal.GetMedalProgressText());
        Node.Write("Name", MachineArt.Of(medal.name).Title);
    }
}
