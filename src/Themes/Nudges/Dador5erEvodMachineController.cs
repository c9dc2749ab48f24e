namespace Themes.Nudges;

public class Dador5erEvodMachineController : DiffLayoutMachine
{
    /// <summary>The last reel stands still. The description must keep it from paying at such bets.</summary>
    public bool IsLocked { get; set; } = true;

    public override bool ReelRuns(BaseReel reel) => !(IsLocked && reel == Reels[^1]) && base.ReelRuns(reel);
}
