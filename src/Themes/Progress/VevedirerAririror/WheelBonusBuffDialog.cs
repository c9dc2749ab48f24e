namespace Themes.Progress.VevedirerAririror;

/// <summary>A buff, with the one bet that comes with it.</summary>
public sealed class WheelBonusBuffDialog : WheelBonusWinDialog
{
    public void SetCoins(long coins, int buff)
    {
        SetCoins(coins);
        MonoFun.FindSceneObjectAndSetActive(Node, $"Animation/ContentPanel/BuffPanel/Buff{buff}", true);
    }
}
