namespace Themes.Wheels.Zidur20E;

/// <summary>Calls the player to the oysters, and leaves.</summary>
public class Zidur20EBonusInDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        MachineDialogs.CloseAfter(this, 2);
        AudioEntity.Instance.PlayEffect("BonusIn");
    }
}
