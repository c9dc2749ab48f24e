using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Game.Audio;

namespace Game.Lobby;

/// <summary>The player's level and the way to the next one, in the upper left corner of lobby and machines.</summary>
public class LevelPanel : Component
{
    const float Time = 0.5f;

    [Child("Star/Text")] Label levelText = null!;
    [Child("Level")] Slider slider = null!;
    [Child("Level/Text")] Label percent = null!;
    [Child("Star")] Animator? myAnimator = null;

    float lastValue = -1;
    Motion? testTweener;

    protected override void Created()
    {
        Node.OnCalmTap("Star", OnLevelPanelClick);
        Listen("LevelChangeMsg", OnLevelChangeMsg);
        Listen("DoSpinUpdateMsg", OnUpdateExpProgessMsg);
    }

    static float Progress => UserProfile.Instance.GetCurrentLevelPercent();

    public void OnLevelChangeMsg()
    {
        levelText.Text = FormattableString.Invariant($"{UserProfile.Instance.lv}");
        Write(Progress);
        // At first it shows the drawing's value, which means nothing.
        if (lastValue < 0) slider.Value = Progress;
        MoveTo(lastValue = Progress);
    }

    /// <summary>After a spin. A lower value than before means a new level: the bar runs full first.</summary>
    public void OnUpdateExpProgessMsg()
    {
        var progress = Progress;
        Write(progress);
        if (progress < lastValue && lastValue != 1) MoveTo(1).Then(() => MoveTo(progress));
        else MoveTo(progress);
        lastValue = progress;
        MonoFun.PlayAnimation(myAnimator, "spin");
    }

    void Write(float progress) => percent.Text = Utilities.GoalPercent(progress);

    Motion MoveTo(float value)
    {
        testTweener?.Kill();
        return testTweener = Tween.To(() => slider.Value, value, Time, v => slider.Value = v, ActionCurve.EaseInOutQuad,
            owner: this);
    }

    public void OnLevelPanelClick()
    {
        AudioEntity.Instance.PlayClickEffect();
        Stage.Bus.Send("ClickLevelPanelMsg");
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    }
}
