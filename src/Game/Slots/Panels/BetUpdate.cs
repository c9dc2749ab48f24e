/*
 * Compares the highest bet at the present level with that before the level-ups, and shows the tip
 * only if it has grown.
 */
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>A level-up has raised the highest bet.</summary>
public class BetUpdate : AniTipPanel
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.ShowBetUpdateMsg, OnShowBetUpdateMsg);
    }

    void OnShowBetUpdateMsg()
    {
        var (bets, level) = (BetConfig.GetInstance(), UserProfile.Instance.lv);
        // At level 12 after 3 level-ups this is 9; without a machine state one level is assumed.
        var before = level - (SlotController.Current?.machineGameState?.LevelUps ?? 1);
        if (bets.MaximumBettingAtlevel(level) > bets.MaximumBettingAtlevel(before)) ShowAniTipsPane();
    }
}
