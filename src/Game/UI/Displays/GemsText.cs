namespace Game.UI.Displays;

/// <summary>
/// The place with the player's gems. Its children: "Text" with the number, and "Gem", where gems land.
/// </summary>
public class GemsText : BalancePanel
{
    public const string SetMsg = UserProfile.GemsShownMsg, ShowGemsLightMsg = "ShowGemsLightMsg";

    /// <summary>The last number told; −1 before the first.</summary>
    public long lastGems { get; private set; } = -1;

    protected override string LightMsg => ShowGemsLightMsg;

    protected override void Created()
    {
        base.Created();
        Listen<long>(SetMsg, SetNumber);
    }

    protected override void Started() => FlyAnimation.gemsTransform = Node.Find("Gem");

    /// <summary>Rolls up and down alike.</summary>
    public void SetNumber(long totalGems)
    {
        if (totalGems == lastGems) return;
        MonoFun.FindTAndDoAction<IncreaseText>(Node, "Text",
            number => number.SetTo(totalGems, FlyAnimation.CountingTime));
        lastGems = totalGems;
    }

    public void AddNumber(long addGems) => SetNumber(Math.Max(lastGems, 0) + addGems);

    protected override void OnClick() => MonoFun_Slot.OpenShopWithAction(Node, Node.Name, btnMessageType: "Gems");
}
