using Game.Actions.Activities;

namespace Game.Piggy;

/// <summary>The challenge's targets with their rewards; those that are reached are ticked.</summary>
public sealed class PiggyChallengeSliderPanel : Component
{
    protected override void Created()
    {
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, SetPiggyStatus);
        foreach (var (i, target) in (DictionaryUtil.GetDictionaryValue(PiggyEvents.Challenge.Config, "Reward") ?? [])
            .Index())
            Node.Get<PiggyChallengeItemUI>($"TargetPanel/Item{i + 1}")
                ?.InitUI(target.Key, target.Value as List<object?>);
        SetPiggyStatus();
    }

    void SetPiggyStatus()
    {
        var received = PiggyEvents.Challenge.Record.GetListValueFromExtraData("receivedList")?.Count ?? 0;
        for (var i = 1; i <= received; i++)
            MonoFun.FindSceneObjectAndSetActive(Node, $"TargetPanel/Item{i}/Done", true);
    }
}
