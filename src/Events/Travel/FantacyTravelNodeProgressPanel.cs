/*
 * Draws the bar, its counter text and two award lists from what Trip.ProgressOf returns.
 * RefreshAwardPanel sets them at once for the page in Trip.currentLevel, while RefreshProgress
 * lets the bar run for Trip.mNowLevel and calls back at its end. ClearAwardPanel empties the bar,
 * and RefreshPoint marks the page points on its own.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The bar of the stage that is being built, with the prizes of the stage and of the landmark.</summary>
public sealed class FantacyTravelNodeProgressPanel : Component
{
    SmoothBar sliderSmoothMgr => Node.Get<SmoothBar>("Slider")!;

    /// <summary>Lays it out for the page that shows.</summary>
    public void RefreshAwardPanel()
    {
        // A page beyond the last landmark shows the last one: with totalLevel 8, page 9 gives
        // level 8.
        var level = Math.Min(Trip.currentLevel, Trip.totalLevel);
        var (node, part, text) = Trip.ProgressOf(level);
        Node.Write("NowNodeText", node);
        Node.Write("Slider/Text", text);
        sliderSmoothMgr.SetValue(part);
        // Goes away only when the last stage is full, that is when node has reached Nodes and part
        // has reached 1.
        Node.Switch("TopPanel", node < FantacyTravelGameManager.Nodes || part < 1);
        Node.Switch("TopPanel/AwardPanel", level == Trip.mNowLevel);
        Node.Switch("TopPanel/Lock", level > Trip.mNowLevel);
        SetAwardPanel(node, level);
    }

    /// <summary>Lets the bar grow to what the present node has.</summary>
    public void RefreshProgress(Action callBack)
    {
        var (node, part, text) = Trip.ProgressOf(Trip.mNowLevel);
        Node.Write("NowNodeText", node);
        SetAwardPanel(node, Trip.mNowLevel);
        // The text on the way comes from the bar's share, so a target of 200 at 0.5 reads 100/200;
        // the exact text replaces it at the end.
        sliderSmoothMgr.SetValueSmooth(part, shown => SetSliderText((int)(Trip.mNodeTarget * shown)), () =>
        {
            Node.Write("Slider/Text", text);
            callBack();
        });
    }

    public void ClearAwardPanel()
    {
        Node.Write("NowNodeText", Trip.mNowNode);
        SetSliderText(0);
        sliderSmoothMgr.SetValue(0);
    }

    public void RefreshPoint(int mNowBuildIndex)
    {
        foreach (var (i, point) in Node.Find("PointPanel")!.Children.Index())
        {
            point.ActiveSelf = i < Trip.TotalLevel;
            point.Get<Image>()!.Style = i == mNowBuildIndex ? "pageOn" : "pageOff";
        }
    }

    void SetSliderText(int bricks) => Node.Write("Slider/Text", $"{bricks}/{(int)Trip.mNodeTarget}");

    void SetAwardPanel(int node, int level)
    {
        // Node and level count from 1 but the lists from 0, hence the minus one; a missing list is
        // shown as empty.
        Node.Get<CommonAwardPanel>("TopPanel/AwardPanel/NodePanel/NodeAwardPanel")!
            .Fill(Trip.GetNodeAwardListByIndex(node - 1, level) ?? []);
        Node.Get<CommonAwardPanel>("TopPanel/AwardPanel/LevelPanel/LevelAwardPanel")!
            .Fill(Trip.GetLevelAwardNodeListByIndex(level - 1, sort: false));
    }
}
