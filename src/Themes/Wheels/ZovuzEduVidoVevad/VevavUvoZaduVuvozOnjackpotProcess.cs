using Engine.Animation;

namespace Themes.Wheels.ZovuzEduVidoVevad;

/// <summary>
/// Five jackpots by their count of sodas. The prizes of fewer sodas have no dialog: the panel turns round to them.
/// </summary>
public class VevavUvoZaduVuvozOnjackpotProcess : OnJackpotProcess
{
    public const int LastJackpot = 4;

    public Animator? jackpotSwitch;

    /// <summary>Its children are the small prizes, the dearest first.</summary>
    public Node? newWinCoin;

    /// <summary>The panel shows the small prizes.</summary>
    public bool isNewJackpot { get; private set; }

    public override void PlayAnimation()
    {
        var small = machineController.JackpotAwards(true) is [var line, ..] ? line.jackpotIndex - LastJackpot - 1 : -1;
        Switch(small >= 0);
        Light(small);
        if (isNewJackpot) OnGameEnd();
        else base.PlayAnimation();
    }

    public override void OnSpinStart()
    {
        base.OnSpinStart();
        // The jackpots would seldom be seen otherwise: every fifth spin has a soda.
        Switch(false);
        Light(-1);
    }

    public void Switch(bool toSmall)
    {
        if (toSmall != isNewJackpot) MonoFun.PlayAnimation(jackpotSwitch, toSmall ? "switch" : "back");
        isNewJackpot = toSmall;
    }

    void Light(int small)
    {
        foreach (var prize in newWinCoin?.Children ?? []) prize.Get<Lamp>()!.Lit = prize.SiblingIndex == small;
    }
}
