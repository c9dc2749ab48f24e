namespace Events.Travel;

/// <summary>The suitcase, which puts the row of chests away and brings it back.</summary>
public sealed class FantacyTravelGameBtnBox : Component
{
    /// <summary>The next tap brings the row in.</summary>
    bool flag;

    protected override void Created() => Node.OnTap("BtnChest", () =>
    {
        MonoFun.FindAnimatorSetTrigger(Node, "Panel", flag ? "in" : "out");
        flag = !flag;
    });
}
