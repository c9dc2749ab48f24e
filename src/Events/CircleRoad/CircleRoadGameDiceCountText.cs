namespace Events.CircleRoad;

/// <summary>The number of dice. Those that a roll wins count only when they have flown to the button.</summary>
public sealed class CircleRoadGameDiceCountText : Component
{
    public string TEXT_FORMAT = "DICE LEFT: {0}";

    protected override void Created()
    {
        foreach (var message in new[] { RoadMsg.Dice, RoadMsg.Spin, RoadMsg.Deal, RoadMsg.Status })
            Listen(message, RefreshUI);
        RefreshUI();
    }

    void RefreshUI() => Node.Write("", CircleRoadGameManager.Instance.GetNormalGameCardCountText(TEXT_FORMAT));
}
