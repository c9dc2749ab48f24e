namespace Themes.Wheels.ZovuzEduVidoVevad;

/// <summary>After the free spins the panel shows the jackpots again.</summary>
public class ZovuzEduVidoVevadFreespinGame : AnnouncedFreespinGame
{
    public override void OnFreespinEndDialogClose()
    {
        base.OnFreespinEndDialogClose();
        (machineController.onJackpotProcess as VevavUvoZaduVuvozOnjackpotProcess)?.Switch(false);
    }
}
