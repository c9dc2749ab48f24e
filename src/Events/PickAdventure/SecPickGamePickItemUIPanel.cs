/*
 * Fits the row to the manager's pick list on creation, after a give-up and for each new room.
 * Three urns get scale 1.15 and spacing 92, and those with an order above 3 are hidden.
 */
using System.Numerics;
using Engine.Layout;

namespace Events.PickAdventure;

/// <summary>Shows as many urns as the room has; few stand larger and farther apart.</summary>
public sealed class SecPickGamePickItemUIPanel : Component
{
    const float Close = 20;

    protected override void Created()
    {
        Listen(SecPickMsg.GiveUpDone, Show);
        Listen(SecPickMsg.NewNode, Show);
        Show();
    }

    void Show()
    {
        var count = SecPickGameManager.Instance.GetmNowPickDataList().Count;
        // With fewer than two entries the row keeps its last layout.
        if (count < 2) return;
        (Node.Scale, Get<Row>()!.Spacing) = count switch
        {
            <= 3 => (new Vector2(1.15f), 92f),
            4 => (new Vector2(1.1f), 56f),
            _ => (Vector2.One, Close),
        };
        foreach (var item in Node.GetAllBelow<SecPickGamePickItemUI>()) item.Node.ActiveSelf = item.myOrder <= count;
    }
}
