namespace Spare.Machines;

/// <summary>Holds the machine's background, loaded when the scene is set up unless the scene has one.</summary>
public class SlotBackgroundParent : Component
{
    protected override void Created()
    {
        Listen("OnSceneInit", OnSceneInit);
        OnAwake();
    }

    public virtual void OnAwake() { }

    void OnSceneInit()
    {
        if (Node.Find("BGPanel") != null || SlotController.Current?.slotMachineConfig is not { } config) return;
        if (MachineTemplates.Load(config.name, "BGPanel") is not { } panel) return;
        panel.Name = "BGPanel";
        Node.Add(panel);
    }
}
