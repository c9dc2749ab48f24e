namespace Events.CircleRoad;

/// <summary>The share by which the road's stars have raised the level's coins; hidden without one.</summary>
public sealed class CircleRoadGameAdditionPanel : Component
{
    public void RefreshUI()
    {
        var addition = CircleRoadGameManager.Instance.addition;
        Node.Switch("Thing", addition > 0);
        Node.Write("Thing/Text", Utilities.TestPercentString(addition));
    }
}
