namespace Themes.Links;

public sealed class VivizEvivMachineController : LockIndepRepinController
{
    /// <summary>The rack has shown the grand jackpot of the free spins already.</summary>
    public override List<AwardLineElement> JackpotAwards(bool openJackpotDialog) =>
        base.JackpotAwards(openJackpotDialog).FindAll(line => !openJackpotDialog || line.jackpotIndex > 0);
}
