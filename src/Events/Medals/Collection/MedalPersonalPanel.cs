namespace Events.Medals.Collection;

/// <summary>The player's whole collection: how many medals of each level, and every medal machine.</summary>
public sealed class MedalPersonalPanel : Component
{
    protected override void Shown() => OnInit();

    public void OnInit()
    {
        foreach (var level in Node.GetAllBelow<MedalPersonalLevelItem>()) level.OnInit();
        Node.Get<MedalMachineListView>("MachinePanel")!.OnInit();
    }
}
