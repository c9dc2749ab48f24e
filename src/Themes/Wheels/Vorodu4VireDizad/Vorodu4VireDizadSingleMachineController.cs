namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>
/// A stage's drums: silent at their start, running until the server has answered the group, and hurried with it.
/// </summary>
public class Vorodu4VireDizadSingleMachineController : InnerMachineController
{
    public MachineController? Group { get; set; }

    public override bool fastStop { get => Group?.fastStop ?? false; set { } }

    public override bool RuningForExtraReason() => Group?.machineGameState.spinConnecting ?? false;

    public override void PlayStartSounds() { }

    // The group's reels run until its last stage has stopped.
    protected override bool EndsSounds => false;
}
