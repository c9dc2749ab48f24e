/*
 * Redraws the bar on creation and again with each update of the activity records.
 */
using Engine.Controls;
using Game.Actions.Activities;

namespace Game.Piggy;

/// <summary>A bar of the breaks that the challenge has counted.</summary>
public sealed class PiggyChallengeAd : Component
{
    protected override void Created()
    {
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, InitProgress);
        InitProgress();
    }

    void InitProgress()
    {
        var (count, max) = (PiggyEvents.PiggyCount, DictionaryUtil.GetIntByKey(PiggyEvents.Challenge.Config, "Limit"));
        MonoFun.FindTextAndSetText(Node, "Text", $"{count}/{max}");
        // A limit of 0 gives an empty bar instead of a division by zero. At 12 of 10 the bar stays
        // full, while the text shows the real count.
        Get<Slider>()!.Part = max == 0 ? 0 : Math.Min(1, (float)count / max);
    }
}
