namespace Themes.Locks.VovoduvUvedoda;

/// <summary>In free spins: the next jackpot and the flames that it still needs.</summary>
public sealed class VovoduvUvedodaFreespinPanel : PlayAnimatorMono
{
    /// <summary>Their names, the highest first.</summary>
    public List<string> mJackpots = [];

    [Child("Track/Full")] ImageFillAmountSmooth mFreespinSlider = null!;
    [Child("Jackpot")] Label mFreespinJackpot = null!;
    [Child("Need")] Label mNeedCountText = null!;

    int lastJackpotIndex = VovoduvUvedodaMachineData.Ground;

    /// <summary>The flames of this spin have arrived; a step that they have won shows full.</summary>
    public void OnCollectBonus(VovoduvUvedodaMachineData machineData)
    {
        var won = machineData.mJackkpotIndex < lastJackpotIndex;
        if (!won) OnNextCollectBonus(machineData);
        else Fill(1, 0);
        PlayAnimation(won ? "bigwin" : "hit");
    }

    /// <summary>Shows the step that is to be won now. After the last one it stays full.</summary>
    public void OnNextCollectBonus(VovoduvUvedodaMachineData machineData)
    {
        var next = (lastJackpotIndex = machineData.mJackkpotIndex) - 1;
        if (next < 0) return;
        var (have, need) = (machineData.mFreespinCount, machineData.GetNeedCountByJackpot(next));
        mFreespinJackpot.Text = mJackpots.ElementAtOrDefault(next) ?? "";
        Fill(Math.Min(1, (float)have / need), Math.Max(0, need - have));
    }

    void Fill(float part, int needed)
    {
        mNeedCountText.Text = $"{needed}";
        if (part < mFreespinSlider.GetTgtValue()) mFreespinSlider.SetValue(0);
        mFreespinSlider.SetValueSmooth(part);
    }
}
