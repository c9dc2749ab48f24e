/*
 * Lays reward boxes along a slider by the score that each one needs, and lets a tap open a box or
 * toggle its tip. Created sets up the slider and boxes once. OnCollectTaskReward then redraws
 * score, bar and box states, both on the manager's refresh message and as the callback handed over
 * when a box's dialog is opened.
 */
using Engine.Controls;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>The track of hearts with its boxes: a box that is reached opens, any other shows what is in it.</summary>
public sealed class WelcomeHomeScorePanel : Component
{
    static WelcomeHomeManager Home => WelcomeHomeManager.Instance;

    Node Bar => Node.Find("Slider")!;
    IReadOnlyList<Node> Boxes => Node.Find("Boxes")!.Children;

    protected override void Created()
    {
        Bar.Get<Slider>()!.Value = (float)WelcomeHomeManager.GetWelcomeHomeScore() / Home.MaxScore;
        foreach (var (index, box) in Boxes.Index())
        {
            var row = Home.GetBoxRewardListByIndex(index);
            var score = DictionaryUtil.GetIntByKey(row, "Score");
            box.ActiveSelf = row != null;
            box.Get<RewardChest>()!.Fill(score, DictionaryUtil.GetListValue(row?.Copy(), "Reward"));
            // The score's share of MaxScore becomes an offset from the bar's position. With a
            // MaxScore of 100 and a bar 400 wide, a box at 25 lies 400 * (0.25 - 0.5) = -100 from
            // it.
            box.LocalPosition = box.LocalPosition with { X = Bar.LocalPosition.X
                + Bar.Size.X * ((float)score / Home.MaxScore - 0.5f) };
            box.OnCalmTap("", () => OpenBox(index));
        }
        Listen(WelcomeHomeManager.OnRefreshWelcomeHomeTaskMsg, OnCollectTaskReward);
        OnCollectTaskReward();
    }

    public void OnCollectTaskReward()
    {
        // This also runs as a callback, which can arrive when the panel is already gone.
        if (Destroyed) return;
        var score = WelcomeHomeManager.GetWelcomeHomeScore();
        FindTextAndSetText(Node, "Score/Text", $"{Math.Min(score, Home.MaxScore)}/{Home.MaxScore}");
        this.After(0.1, () => Bar.Get<SliderSmoothMgr>()!.SetValueSmooth((float)score / Home.MaxScore));
        foreach (var (index, box) in Boxes.Index())
            box.Get<RewardChest>()!.Show(WelcomeHomeManager.CheckBoxRewardIsCollect(index), Home.IsBoxReady(index));
    }

    void OpenBox(int index)
    {
        if (Home.IsBoxReady(index))
            BonusViews.Open<WelcomeHomeBoxRewardDialog>(dialog => dialog.OnCollectBoxReward(index),
                OnCollectTaskReward);
        else Boxes[index].Get<RewardChest>()!.ToggleTip();
    }
}
