namespace Game.Actions.Awards;

/// <summary>A boost, written in percent.</summary>
public class MultiplierAward : AwardNode
{
    public override string? GetAwardTextGroupText(string group) =>
        Written(group, Utilities.ToPercentNumber(DictionaryUtil.GetFloatByKey(ExtraData, "Multipler")));
}

/// <summary>So much more in a package, written in whole percent.</summary>
public sealed class CouponAward : AwardNode
{
    public override string? GetAwardTextGroupText(string group) =>
        Written(group, Utilities.TestPercentString(DictionaryUtil.GetFloatByKey(ExtraData, "multipler")));
}

/// <summary>For a while a share of wins is paid again.</summary>
public sealed class RepeatWinAward : StatusAward
{
    public override string? GetAwardTextGroupText(string group) =>
        Written(group, Utilities.ToPercentNumber(DictionaryUtil.GetFloatByKey(ExtraData, "Ratio")));
}
