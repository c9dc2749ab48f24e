/*
 * Fills in the award through the base class, then adds how long it lasts.
 */
using Game.Actions.Awards;

namespace Spare.Displays;

/// <summary>An award that lasts, with its length on the child "Duration".</summary>
public class BuffAward : AwardItemUI
{
    public void BuffAwardInit(AwardNode? awardNode, string textGroup, string durationFormat)
    {
        // Without an award the node keeps what it showed before.
        if (awardNode == null) return;
        AwardItemUIInit(awardNode.Type, awardNode.GetAwardTextGroupText(textGroup), "");
        var duration = awardNode.GetAwardDuration(durationFormat);
        // An empty duration hides the child with its text.
        MonoFun.FindSceneObjectAndSetActive(Node, "Duration", duration != "");
        MonoFun.FindTextAndSetText(Node, "Duration/Text", duration);
    }
}
