/*
 * Turns one award's data into animation names, a type and an amount, fixed at construction. The
 * list of cells starts empty, and playing or pausing does nothing until it is filled. A cell finds
 * its animation by having the same position in both lists.
 */
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>One award as it is presented: its cells on the reels, and how each moves.</summary>
public class AwardLineElement(EffectInfos.SymbolAnimation info, double betWeight)
{
    static readonly string[] Names = Enum.GetNames<AnimationState>();

    public readonly List<BaseSymbolElement> awardElement = [];
    /// <summary>
    /// An id indexes the enum's names, which come in order of value; one outside their range
    /// throws.
    /// </summary>
    public readonly List<string> awardPlayAnimationIds = info.axs.ConvertAll(id => Names[id]);

    /// <summary>Below 0 for awards that lie on no line.</summary>
    public readonly int LineIndex = info.lx;

    public readonly int jackpotIndex = info.j;
    public readonly string? name = info.n;
    public readonly AwardPayLine.AwardType awardType = (AwardPayLine.AwardType)info.t;

    /// <summary>In coins, where it pays coins.</summary>
    public readonly long v =
        (long)((AwardPayLine.AwardType)info.t is AwardPayLine.AwardType.Coins or AwardPayLine.AwardType.Jackpot
        ? Math.Round(info.v * betWeight, 3) : info.v);

    public bool IsFreespinAward() => awardType == AwardPayLine.AwardType.Freespin;
    public bool IsBonusgame() => awardType == AwardPayLine.AwardType.Bonusgame;
    public bool IsJackpot() => awardType == AwardPayLine.AwardType.Jackpot;
    /// <summary>
    /// The types whose v was multiplied by betWeight. Rounding before the cast saves a coin there:
    /// 100 * 0.29 gives 28.999999999999996, which the cast alone would cut to 28.
    /// </summary>
    public bool IsCoins() => awardType is AwardPayLine.AwardType.Coins or AwardPayLine.AwardType.Jackpot;

    public void PlayAwardAnimation()
    {
        // Cells beyond the last id stay as they are. Counting down lets a cell leave the list
        // during the call.
        for (var i = awardElement.Count - 1; i >= 0; i--)
            if (i < awardPlayAnimationIds.Count) awardElement[i].PlayAnimation(awardPlayAnimationIds[i]);
    }

    public void PlayAwardAnimation(string trigger)
    {
        for (var i = awardElement.Count - 1; i >= 0; i--) awardElement[i].PlayAnimation(trigger);
    }

    public void PauseAwardAnimation()
    {
        foreach (var cell in awardElement) cell.PauseAnimation();
    }

    /// <summary>The first cell that plays this leaves the award.</summary>
    public void StopAwardAnimation(string animationId)
    {
        var at = awardPlayAnimationIds.IndexOf(animationId);
        if (at < 0 || at >= awardElement.Count) return;
        var cell = awardElement[at];
        awardElement.RemoveAt(at);
        cell.PauseAnimation();
    }
}
