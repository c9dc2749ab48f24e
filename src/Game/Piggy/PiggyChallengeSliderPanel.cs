using Game.Actions.Activities;

namespace Game.Piggy;

/// <summary>
/// The challenge's targets with their rewards; those that are reached are ticked. Where there is
/// little room, a tap on "Bg" shows the rewards for a moment.
/// </summary>
public sealed class PiggyChallengeSliderPanel : Component
{
    const float PeekTime = 3;

    bool isOpen;

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "Bg", Peek);
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, SetPiggyStatus);
        foreach (var (i, target) in (DictionaryUtil.GetDictionaryValue(PiggyEvents.Challenge.Config, "Reward") ?? [])
            .Index())
            Node.Get<PiggyChallengeItemUI>($"TargetPanel/Item{i + 1}")
                ?.InitUI(target.Key, target.Value as List<object?>);
        SetPiggyStatus();
    }

    void Peek()
    {
        if (isOpen) return;
        isOpen = true;
        MonoFun.FindAnimatorSetTrigger(Node, "TargetPanel", "in");
        this.After(PeekTime, () =>
        {
            isOpen = false;
            MonoFun.FindAnimatorSetTrigger(Node, "TargetPanel", "out");
        });
    }

    void SetPiggyStatus()
    {
        var received = PiggyEvents.Challenge.Record.GetListValueFromExtraData("receivedList")?.Count ?? 0;
        for (var i = 1; i <= received; i++)
        {
            MonoFun.FindSceneObjectAndSetActive(Node, $"TargetPanel/Item{i}/Done", true);
            MonoFun.FindSceneObjectAndSetActive(Node, $"Steps/Step{i}/Done", true);
        }
    }
}
