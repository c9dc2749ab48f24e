/*
 * Takes the player to the Ultra Bet on a click. It starts visible only if that bet is open
 * already, and the tip message reveals it later.
 */
using Game.Slots.Data;

namespace Game.Slots.Panels;

public class UltraBetButton : ButtonActiveOnMessage
{
    protected override bool IsUseful => SlotServices.Current.MayChangeBet;

    protected override void Created()
    {
        base.Created();
        Node.ActiveSelf = UltraBetManager.Instance.IsOpenUltraBet();
        Listen(UltraBetManager.OnShowUltraBetTipMsg, OnShowUltraButton);
        OnClick(() => BetText.ToTheTop(Stage, static () =>
        {
            // Runs as ToTheTop's callback, and switches only if UtraBetting accepts what Next
            // returns.
            var ultra = UltraBetManager.Instance;
            if (BetConfig.GetInstance().UtraBetting(ultra.Next())) ultra.UseUltraBet();
        }));
    }

    /// <summary>A machine may open with held reels.</summary>
    protected override void Started() => Refresh();

    void OnShowUltraButton() => Node.ActiveSelf = true;
}
