/*
 * Shows the centre's multiplier and its progress inside a machine, and runs the countdown to the
 * lucky coins. Progress messages move the slider; when a step is completed, the slider fills up
 * first and the new multiplier appears afterwards.
 */
using Game.Audio;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// The centre in a machine's top bar: the multiplier that the spins fill, and the wait for lucky coins.
/// </summary>
public sealed class HourlyAwardMachinePanel : HourlyEntry
{
    [Child("Slider")] SliderSmoothMgr mSlider = null!;
    [Child("DoingPanel/Text")] CountdownText time = null!;

    /// <summary>
    /// The multiplier on show, which may lag behind the centre's while a step is being played.
    /// </summary>
    int _multiplier;

    protected override void Created()
    {
        base.Created();
        Listen<bool>(LobbyBottomAwardMgr.UpdatemSliderValueMsg, OnProgress);
    }

    protected override void Started() => ShowMultiplier();

    public override void RefreshUI()
    {
        base.RefreshUI();
        if (time.Node.Active && !time.Counting) time.Run(static () => UserProfile.Instance.GetHourlyLuckyCoinsTimer());
    }

    void OnProgress(bool stepDone)
    {
        // The day has ended.
        if (Centre.mNowMultiplier < _multiplier) ShowMultiplier();
        // Without a new multiplier to show, the slider just moves to its place. A fallen
        // multiplier ends here as well, since ShowMultiplier has just made the two equal.
        if (!stepDone || Centre.mNowMultiplier == _multiplier)
        {
            mSlider.SetValueSmooth(Centre.mNowMultiplierSlider);
            return;
        }
        mSlider.SetValueSmooth(1);
        // Gives the slider time to reach the end before ShowMultiplier sets it to the progress of
        // the new step.
        this.After(0.73, () =>
        {
            ShowMultiplier();
            FindAnimatorSetTrigger(Node, "Multiplier", "bigwin");
            AudioEntity.Instance.PlayMultiplierEffect();
        });
    }

    void ShowMultiplier()
    {
        _multiplier = Centre.mNowMultiplier;
        FindTextAndSetText(Node, "Multiplier/Text", $"x{_multiplier}");
        FindSceneObjectAndSetActive(Node, "Multiplier", _multiplier > 1);
        mSlider.SetValue(Centre.mNowMultiplierSlider);
    }
}
