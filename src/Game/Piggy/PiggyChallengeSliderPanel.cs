using Game.Actions.Activities;
using Game.Actions.Awards;

namespace Game.Piggy;

/// <summary>The challenge's targets with their rewards; those that are reached are ticked.</summary>
public sealed class PiggyChallengeSliderPanel : Component
{
    protected override void Created()
    {
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, SetPiggyStatus);
        foreach (var (i, target) in (DictionaryUtil.GetDictionaryValue(PiggyEvents.Challenge.Config, "Reward") ?? []).Index())
        {
            if (Node.Find($"TargetPanel/Item{i + 1}") is not { } item) break;
            MonoFun.FindTextAndSetText(item, "Text", target.Key);
            var awards = AwardNodeManager.RewardObjectListToAwardNode(target.Value as List<object?>);
            foreach (var (n, award) in awards.Where(static award => award.Type != "ABCoins").Index())
                MonoFun.FindSceneObjectAndSetActive(item, $"Bg/Award{n + 1}", true)?.Get<AwardItemUI>()?.AwardItemUIInit(award);
        }
        SetPiggyStatus();
    }

    void SetPiggyStatus()
    {
        var received = PiggyEvents.Challenge.Record.GetListValueFromExtraData("receivedList")?.Count ?? 0;
        for (var i = 1; i <= received; i++) MonoFun.FindSceneObjectAndSetActive(Node, $"TargetPanel/Item{i}/Done", true);
    }
}
