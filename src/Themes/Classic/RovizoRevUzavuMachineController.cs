using Engine.Animation;

namespace Themes.Classic;

/// <summary>Chilli Depot: its fire goes out when respins end without a jackpot.</summary>
public class RovizoRevUzavuMachineController : MachineController
{
    public Animator? bgFireAnimator;

    public void PlayBGFireAnimation(string trigger) => bgFireAnimator?.Trigger(trigger);

    public override void OnAllReelsStop()
    {
        if (Process.RespinsEnd && StoreJackpotWin().Count == 0) PlayBGFireAnimation("out");
        base.OnAllReelsStop();
    }
}
