using System.Numerics;

namespace Events.QuestMap;

/// <summary>One level of the map: its signpost, its road and what stands beside it, its nodes and its chest.</summary>
public sealed class QuestGameLevelTaskPanel : PlayAnimatorMono
{
    int myLevelIndex;

    /// <summary>Pictures: what stands at the start of each level, and what between its nodes.</summary>
    public List<string> landmarks = [], props = [];

    /// <param name="places">Of its nodes, from the middle of its left edge.</param>
    public void InitQuestGameLevelTaskPanel(int level, Vector2[] places)
    {
        myLevelIndex = level;
        Node.Get<QuestGameTreasureChest>("TreasureChest")!.QuestGameTreasureChestInit(level);
        Node.Write("Sign/LevelText", $"LEVEL {level + 1}");
        MonoFun.FindImageAndSetTexture(Node, "Landmark", landmarks[level % landmarks.Count]);
        LayRoad(places);
        foreach (var (k, place) in places.Index())
        {
            var prop = Copy.Of(Node.Find(k % 2 == 0 ? "Props/Far" : "Props/Near")!, Node.Find("Props"), $"Prop{k}");
            prop.AnchoredPosition = prop.AnchoredPosition with { X = place.X + (k % 2 == 0 ? 155 : 0) };
            prop.Get<Image>()!.Picture = props[(level * 3 + k) % props.Count];
            prop.ActiveSelf = true;
        }
        Refresh();
    }

    public void Refresh()
    {
        if (QuestGameManager.Instance.GetLevelTaskAnimation(myLevelIndex) is { } trigger) PlayAnimation(trigger);
        foreach (var node in Node.GetAllBelow<QuestGameTaskNodeItem>()) node.Refresh();
    }

    /// <summary>It leaves level at the height at which it came, so that the levels' roads join.</summary>
    void LayRoad(Vector2[] places)
    {
        const float Ends = -150;
        var size = Node.Size;
        Vector2[] way = [new(0, Ends), new(90, Ends), .. places, new(size.X - 200, Ends), new(size.X, Ends)];
        foreach (var road in Node.GetAllBelow<Road>())
            road.Points = [.. way.Select(point => new Vector2(point.X, size.Y / 2 - point.Y))];
    }
}
