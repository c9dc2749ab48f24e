using Engine.Animation;
using Game.Slots.Respins;

namespace Themes.RedScreens;

/// <summary>Siren Street: switches the scenery's lights on for a series of respins.</summary>
public class ZevezezAvurazidReelsAnimtion : RespinReelsAnimation
{
    public Animator? bgAnimtor;

    public override void PlayNextIsRespinAnimation() => this.After(1, () => bgAnimtor?.Trigger("on"));

    public override void PlayFinishRespinAnimation() => bgAnimtor?.Trigger("off");
}
