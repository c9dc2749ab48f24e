namespace Events.PickAdventure;

/// <summary>The pharaoh bars the way and no cat is left: buy one, or give up.</summary>
public sealed class SecPickGameBuyACatDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Listen(SecPickMsg.CatBought, Close);
    }
}
