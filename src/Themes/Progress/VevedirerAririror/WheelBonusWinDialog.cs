using Game.Actions;

namespace Themes.Progress.VevedirerAririror;

/// <summary>What the wheel has brought; it is credited as this closes.</summary>
public class WheelBonusWinDialog : BonusCashDialog
{
    public void SetCoins(long coins)
    {
        AwardCoinsRollUp(coins);
        var accept = Node.Get<Button>("Animation/ContentPanel/BtnAccept")!;
        accept.Clicked.Add(() => Stage.Bus.Send(AddAmount.CollectBonus, accept.Node, PathType.Position, 20));
    }
}
