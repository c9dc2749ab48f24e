using System.Numerics;
using Engine.Animation;

namespace Events.CircleRoad;

/// <summary>
/// The drawer with the round's levels and its final chest. It shows itself once, and goes back after a while; a tap
/// on a level or the chest tells its prize.
/// </summary>
public sealed class CircleRoadGameLevelPanel : PlayAnimatorMono
{
    const float Stay = 5;

    [Child("Animation/Levels")] Node levels = null!;
    [Child("Animation/Chest")] Node chest = null!;
    [Child("Animation/Tip")] Node tip = null!;

    Motion? _autoHide;

    /// <summary>The player has pulled it out, so a tap elsewhere puts it back.</summary>
    bool _pulled;

    /// <summary>The chest that flies to the middle when the final award is due.</summary>
    public Node mSettlementPanel = null!;

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("Animation/SwitchPanel/BtnIn", () => CircleRoadGameLevelPanelIn(pulled: true));
        Node.OnTap("Animation/SwitchPanel/BtnOut", CircleRoadGameLevelPanelOut);
        chest.OnTap("", () => Tell(chest, Town.GetFinalAwardList()));
        foreach (var (i, level) in levels.Children.Index())
            level.OnTap("", () => Tell(level, Town.GetmLevelAwardListNodeByOrder(i + 1)));
        foreach (var message in new[] { RoadMsg.Status, RoadMsg.NewLevel, RoadMsg.NewRound })
            Listen(message, ShowLevels);
        Listen(RoadMsg.FinalAward, OpenChest);
        _autoHide = this.After(2, () => CircleRoadGameLevelPanelIn(pulled: false));
    }

    protected override void Started() => ShowLevels();

    protected override void Update()
    {
        var input = Engine.Input.InputService.Of(Stage);
        if (_pulled && input.Pointer.Ended && input.Selected?.IsUnder(Node) != true) CircleRoadGameLevelPanelOut();
    }

    void ShowLevels()
    {
        mSettlementPanel.ActiveSelf = false;
        foreach (var (i, level) in levels.Children.Index())
            level.Get<PlayAnimatorMono>()!.PlayAnimation(Town.GetGameLevelAniTriggerByOrder(i + 1));
    }

    void CircleRoadGameLevelPanelIn(bool pulled)
    {
        _pulled = pulled;
        PlayAnimation("pull");
        StayOut();
    }

    void CircleRoadGameLevelPanelOut()
    {
        _autoHide?.Kill();
        (_pulled, tip.ActiveSelf) = (false, false);
        PlayAnimation("push");
    }

    void StayOut()
    {
        _autoHide?.Kill();
        _autoHide = this.After(Stay, CircleRoadGameLevelPanelOut);
    }

    void Tell(Node about, List<AwardNode>? awards)
    {
        StayOut();
        tip.ActiveSelf = awards != null;
        tip.Get<CommonAwardPanel>("AwardPanel")!.Fill(awards ?? []);
        // The bubble stays inside the window; only its tail moves.
        var tail = tip.Find("Down")!;
        tail.WorldPosition = tail.WorldPosition with { X = about.WorldPosition.X };
    }

    void OpenChest()
    {
        (mSettlementPanel.WorldPosition, mSettlementPanel.Scale, mSettlementPanel.ActiveSelf) =
            (chest.WorldPosition, new(0.3f), true);
        mSettlementPanel.ScaleTo(Vector2.One, 0.4);
        Tween.Run(chest.WorldPosition, Vector2.Zero, 0.4, at => mSettlementPanel.WorldPosition = at, owner: this,
            end: () => MonoFun.PlayAnimation(mSettlementPanel.Get<Animator>(), "open"));
        Town.PlaySound("building_all");
    }
}
