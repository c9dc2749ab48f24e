using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>One landmark as it stands, and the coins and souvenir of each of its stages.</summary>
public sealed class FantacyTravelLevelInfoItem : Component
{
    public void InitPanel(int mLevel)
    {
        var (node, part, text) = Trip.ProgressOf(mLevel);
        Node.Get<Slider>("SliderPanel/Slider")!.Part = part;
        Node.Write("SliderPanel/NowNodeText", node);
        Node.Write("SliderPanel/Slider/Text", text);
        FantacyTravelGameBuildingItemUI.Load(mLevel, Node.Find("ItemPanel")!)?
            .Get<FantacyTravelGameBuildingItemUI>()!.InitUI(mLevel);
        for (var i = 0; i < FantacyTravelGameManager.Nodes; i++)
            Node.Get<FantacyTravelGameLevelInfoAwardItem>($"NodeAwardPanel/Node{i + 1}")!.RefreshAward(i, mLevel);
    }
}
