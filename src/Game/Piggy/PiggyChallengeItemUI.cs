/*
 * Writes a target's text and fills its numbered award slots.
 */
using Game.Actions.Awards;

namespace Game.Piggy;

/// <summary>One target of the challenge with its rewards.</summary>
public sealed class PiggyChallengeItemUI : Component
{
    public void InitUI(string target, List<object?>? reward)
    {
        MonoFun.FindTextAndSetText(Node, "Text", target);
        // Filtered before counting, so slots have no gaps: "ABCoins" followed by two others fills
        // Award1 and Award2. A reward without a slot is skipped.
        foreach (var (i, award) in AwardNodeManager.RewardObjectListToAwardNode(reward)
            .Where(static award => award.Type != "ABCoins").Index())
            MonoFun.FindSceneObjectAndSetActive(Node, $"Bg/Award{i + 1}", true)?.Get<AwardItemUI>()
                ?.AwardItemUIInit(award);
    }
}
