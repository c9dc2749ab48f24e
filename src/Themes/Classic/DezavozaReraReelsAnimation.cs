using Engine.Animation;

namespace Themes.Classic;

/// <summary>The lights of the frame: for wins, for an announced one, and for the level of the bet.</summary>
public class DezavozaReraReelsAnimation : ReelsAnimation
{
    /// <summary>Each hears all events, and plays those that it has a clip for.</summary>
    public List<Animator> fsm = [];

    /// <summary>By level of the bet.</summary>
    public List<Label> betTexts = [];

    public int lastReelIndex = 2;

    DezavozaReraMachineData Data => (DezavozaReraMachineData)machineController.machineData;

    protected override void Created()
    {
        base.Created();
        Listen(DezavozaReraAnimationEvent.BetInEnd, PlayBetChangeAnimation);
        Listen(SlotControllerConstants.ShowBetUpdateMsg, RefreshBetTexts);
    }

    public override void OnBetChanged()
    {
        if (machineController is DezavozaReraMachineController { isCreateDataSucceed: true }) PlayBetChangeAnimation();
    }

    public void PlayBetChangeAnimation()
    {
        if (machineController != null) Send($"BET{Data.GetCurrentBetLevel()}");
    }

    public void RefreshBetTexts()
    {
        foreach (var (label, bet) in betTexts.Zip(Data.GetBetsText()))
            label.Text = $"BET {Utilities.AbbreviateNumberNoF(bet)}+";
        OnBetChanged();
    }

    public void PlayWillWinAnimation() => Send("WillWin");

    public override void PlayWinLights(string trigger) =>
        Send(trigger switch { "bigWin" => "BigWin", "win" => "SmallWin", _ => "LightNormal" });

    public override void StopAnticipationAnimation(int reelIndex)
    {
        if (reelIndex == lastReelIndex) Send("WillWinOff");
        base.StopAnticipationAnimation(reelIndex);
    }

    void Send(string trigger)
    {
        foreach (var lights in fsm) lights.Trigger(trigger);
    }
}
