/*
 * Shows the awards as its base dialog does, then writes the first "Addition" award's count as a
 * percentage; without one, that text is left alone.
 */
using Game.Actions.Awards;
using Game.Features.Kit;

namespace Game.Features.Pieces;

/// <summary>The level's prize has grown by a share.</summary>
public class IndieGameLevelAdditionDialog : EventRewardDialog
{
    public override void Show(IReadOnlyList<AwardNode> awards)
    {
        base.Show(awards);
        if (awards.FirstOrDefault(static award => award.Type == "Addition") is { } addition)
            MonoFun.FindTextAndSetText(Node, "ContentPanel/AdditionText",
                Utilities.TestPercentString(addition.GetCount()));
    }
}
