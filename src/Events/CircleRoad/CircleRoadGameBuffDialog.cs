namespace Events.CircleRoad;

/// <summary>The three boosters, and the way out without one.</summary>
public sealed class CircleRoadGameBuffDialog : TradeUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnGO", Close);
    }
}
