namespace Game.Piggy;

/// <summary>The challenge's targets side by side; the one that the player is at stands out.</summary>
public sealed class PiggyChallengeActivityDialog : PiggyNoticeDialog
{
    protected override void Started()
    {
        base.Started();
        var trigger = GetTrigger(PiggyEvents.PiggyCount,
            PiggyEvents.Challenge.Record.GetBoolValueFromExtraData("isReceived"));
        MonoFun.FindAnimatorSetTrigger(Node, "ContentPanel/Targets", trigger);
    }

    /// <summary>Names the target that was reached last, from 0, or the next once its reward is collected.</summary>
    static string GetTrigger(int piggyCount, bool isReceived)
    {
        if (DictionaryUtil.GetListValue(PiggyEvents.Challenge.Config, "Level") is not { } levels) return "";
        var reached = Utilities.ListObjectToListInt(levels).FindLastIndex(level => level <= piggyCount);
        return FormattableString.Invariant($"reward{(isReceived ? reached + 1 : reached)}");
    }
}
