using Engine.Animation;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>
/// A landmark in its landscape. Its colours rise with each stage, "Stage1" to "Stage5" join it one by one, and the
/// scaffold goes with the last.
/// </summary>
public sealed class FantacyTravelGameBuildingItemUI : Component
{
    const int Stages = FantacyTravelGameManager.Nodes;

    /// <summary>Null for a level without a picture.</summary>
    public static Node? Load(int level, Node parent) =>
        Templates.Has($"TravelBuilding{level}") ? parent.Add(Templates.Load($"TravelBuilding{level}")!) : null;

    public void InitUI(int level) => SetCurrentProgress(Trip.StageOf(level));

    void SetCurrentProgress(int stage)
    {
        Paint(stage);
        for (var i = 1; i <= Stages; i++) Node.Switch($"Stage{i}", i <= stage);
        Node.Switch("Scaffold", stage < Stages);
    }

    public void Raise(int stage)
    {
        SetCurrentProgress(stage);
        Tween.Run(stage - 1f, stage, 0.8f, Paint, owner: this);
        MonoFun.FindAnimatorSetTrigger(Node, $"Stage{stage}", "in");
    }

    /// <summary>The finished landmark and all around it take a bow.</summary>
    public void PlayBuildingItemFinishAni() => MonoFun.FindAnimatorSetTrigger(Node, "", "finish");

    void Paint(float stage) => Node.Get<ImageGrayMaskController>("Landmark")!.SetImageGrayMaskProgress(stage / Stages);
}
