/*
 * Waits for the message with which a SlotController opens its scene, finds or builds the
 * SlotMiddlePanel, and hands it the controller and both callbacks. If any of this throws, the
 * error is reported, the profile saved and the player sent to the lobby.
 */
namespace Game.Slots.Runtime;

/// <summary>Builds the machine of a scene.</summary>
public class SlotConsole : Component
{
    public SlotMiddlePanel? slotMiddlePanel { get; set; }

    protected override void Created()
    {
        // SlotController sends this message from Started at the earliest, so listening has to
        // begin in Created.
        Listen<SlotController, GameCallback, GameCallback>(SlotControllerConstants.InitSlotScene, Init);
        OnAwake();
    }

    public virtual void OnAwake() { }

    /// <summary>A machine that can't be built leads back to the lobby.</summary>
    public virtual void Init(SlotController slotController, GameCallback onStop, GameCallback onStart)
    {
        try
        {
            CreateMiddlePanle(slotController);
            slotMiddlePanel!.Init(slotController, onStop, onStart);
        }
        catch (Exception e)
        {
            CloudReport.LogEvent("LoadMachineError",
                new Dict { ["errormessage"] = e.Message, ["filename"] = SlotController.machineName });
            Stage.Report(e, $"machine {SlotController.machineName}");
            UserProfile.Instance.Save();
            SceneExchange.ToLobby(Node.Name);
        }
    }

    void CreateMiddlePanle(SlotController slotController)
    {
        slotMiddlePanel = Node.GetBelow<SlotMiddlePanel>();
        // A panel already in the scene wins; only without one are the config and its template
        // needed, and a lack of either throws into the catch of Init.
        if (slotMiddlePanel != null) return;
        var config = slotController.slotMachineConfig
            ?? throw new InvalidOperationException($"there is no machine '{SlotController.machineName}'");
        var panel = MachineTemplates.Load(config.name, "MiddlePanel")
            ?? throw new FileNotFoundException($"{config.name} has no middle panel");
        slotMiddlePanel = panel.GetOrAdd<SlotMiddlePanel>();
        Node.Add(panel).SiblingIndex = 0;
    }
}
