using Engine.Animation;

namespace Themes.Classic;

/// <summary>The tram comes by before a jackpot is presented.</summary>
public class RezavuRudoduzOnJackpotProcess : OnJackpotProcess
{
    public Animator? leadIn;

    public override void PlayAnimation()
    {
        leadIn?.Trigger("win");
        Sounds.PlayEffect("JackpotTrigger");
        this.After(0.8, base.PlayAnimation);
        this.After(1.3, () => leadIn?.Trigger("idle"));
    }
}
