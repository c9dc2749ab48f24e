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
        if (bets.MaximumBettingAtlevel(level) > bets.MaximumBettingAtlevel(level - 1)) ShowAniTipsPane();
    }
}
