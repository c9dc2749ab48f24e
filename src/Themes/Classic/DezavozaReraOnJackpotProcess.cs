namespace Themes.Classic;

/// <summary>Its plates show what the bet plays for: a fixed amount at the low levels, else the pool.</summary>
public class DezavozaReraOnJackpotProcess : OnJackpotProcess
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.ShowBetUpdateMsg, SetJackpotText);
    }

    public override void SetJackpotText(int jackpotIndex, long target, float rollingupDuration)
    {
        var data = (DezavozaReraMachineData)machineController.machineData;
        if (data.FixedPay(jackpotIndex) is { } pay) (target, rollingupDuration) = ((long)(pay * Bet / Coins), 0);
        base.SetJackpotText(jackpotIndex, target, rollingupDuration);
    }

    public override void OnSpinStart() => SetJackpotText();
}
