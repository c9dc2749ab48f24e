/*
 * Runs the pick that a full meter wins. With a panel set, its "win" clip plays first and calls
 * back into the base game's start; without one the base starts at once. At the end the panel goes
 * idle and the meter is drawn again before the base finishes.
 */
namespace Themes.Locks;

/// <summary>The full meter opens twelve chests, three for each of the four highest jackpots.</summary>
public sealed class DadiVazazaBonusGame : JackpotBonusGame
{
    public DadiVazazaBonusUnlockPanel? mBonusUnlockPanel;

    public DadiVazazaBonusGame() => music = "bonusbgm";

    public override void OnEnterGame()
    {
        if (mBonusUnlockPanel == null)
        {
            base.OnEnterGame();
            return;
        }
        Sounds.PlayBonusTriggerEffect();
        // Set before the clip starts, because the clip itself makes the call.
        mBonusUnlockPanel.SetOnEnterGameCallBack(base.OnEnterGame);
        mBonusUnlockPanel.PlayAnimation("win");
    }

    /// <summary>
    /// OrderBy is stable, so prizes with equal text keep the base's order.
    /// </summary>
    protected override List<PickPrize> Missed() => [.. base.Missed().OrderBy(prize => names.IndexOf(prize.Text))];

    protected override void OnAllPicked() => MachineDialogs.Open(machineController, nameof(BonusCashDialog), this,
        dialog =>
    {
        MonoFun.FindImageAndSetTexture(dialog.Node, "Animation/BGPanel/Jackpot", JackpotWinDialog.Name(Award.j));
        CountUp(dialog);
    }, OnGameEnd);

    public override void OnGameEnd()
    {
        mBonusUnlockPanel?.PlayAnimation("idle");
        (machineController.reelsAnimation as DadiVazazaReelsAnimation)?.OnDadiVazazaStatus();
        base.OnGameEnd();
    }
}
