namespace Events.Cooking;

/// <summary>The three boosters, and the way out without one.</summary>
public sealed class CookingMasterBuffDialog : TradeUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/DisCountPanel/BottomPanel/BtnKeepSpin", Close);
    }
}
