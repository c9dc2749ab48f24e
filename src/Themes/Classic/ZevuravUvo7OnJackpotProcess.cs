/*
 * Stages a won jackpot in three phases. OnJackpotLit plays the timed climb up the ladder and
 * returns how long it lasts, OnJackpotDialog then fills the dialog with icons and the multiplier,
 * and OnGameEnd undoes the camera, rungs, sign and reel lights. Jackpots are numbered from 0, the
 * highest, while rungs are stored from the lowest, so the code converts between the two orders.
 * Nearly all effects elsewhere are reached by bus messages.
 */
using Engine.Animation;
using static Themes.Classic.ZevuravUvo7MachineController;

namespace Themes.Classic;

/// <summary>The view goes up to a ladder that climbs to the won jackpot; its dialog lays the sevens out.</summary>
public class ZevuravUvo7OnJackpotProcess : OnJackpotProcess
{
    const float Rung = 0.5f;
    const int Most = 10;

    /// <summary>Its children are the rungs, the lowest first.</summary>
    public Node? ladder;

    IReadOnlyList<Node> Rungs => ladder?.Children ?? [];

    public override void SetJackpotText(int jackpotIndex, long target, float rollingupDuration)
    {
        base.SetJackpotText(jackpotIndex, target, rollingupDuration);
        // Jackpot 0 is the last rung: of five rungs, jackpot 0 takes child 4 and jackpot 4 takes
        // child 0. An index outside the ladder is ignored.
        Rungs.ElementAtOrDefault(Rungs.Count - 1 - jackpotIndex)?.GetBelow<IncreaseText>()
            ?.SetTo(target, rollingupDuration);
    }

    protected override float OnJackpotLit(int index)
    {
        var climbed = Rungs.Count - index;
        Sounds.PlayEffect("JackpotTrigger");
        this.After(1.5, () =>
        {
            Stage.Bus.Send(PlayAwardStateType, YouReOnFire);
            // An index of -1 puts out all the markers that count the sevens.
            Stage.Bus.Send(TotalBetAnimation, -1, false);
        });
        this.After(3.5, () => Stage.Bus.Send(SlotControllerConstants.PlayBonusGameCameraInAniMsg));
        foreach (var (step, rung) in Rungs.Take(climbed).Index())
            this.After(3.5 + (step + 1) * Rung, () =>
            {
                rung.Get<Animator>()?.Trigger(step == climbed - 1 ? "won" : "in");
                Sounds.PlayEffect("BonusAdd");
            });
        // With five rungs and jackpot 2, three rungs light at 4, 4.5 and 5 seconds and the result
        // is 7.5, which leaves 2.5 seconds after the last one.
        return climbed * Rung + 6;
    }

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        var times = machineController.machineData.awardProcess.m;
        MonoFun.FindTextAndSetText(dialog.Node, "SettlementPanel/Mul", $"×{times}")?.Node.ActiveSelf = times > 1;
        if (dialog.Node.Find("SettlementPanel/Category/Icon") is not { } icon) return;
        // Jackpot 0 lays out ten icons and jackpot 5 five, one each half second.
        for (var i = 0; i < Most - index; i++)
            dialog.After(1.5 + i * Rung, () => Copy.Of(icon, icon.Parent).ActiveSelf = true);
    }

    public override void OnGameEnd()
    {
        Stage.Bus.Send(SlotControllerConstants.PlayBonusGameCameraOutAniMsg);
        foreach (var rung in Rungs) rung.Get<Animator>()?.Trigger(Normal);
        Stage.Bus.Send(PlayAwardStateType, Normal);
        Stage.Bus.Send(JackpotEndFreespinIN);
        base.OnGameEnd();
    }
}
