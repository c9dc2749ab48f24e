using Game.Slots.Data;

namespace Game.Slots.Panels;

public class UltraBetButton : ButtonActiveOnMessage
{
    protected override void Created()
    {
        base.Created();
        Node.ActiveSelf = UltraBetManager.Instance.IsOpenUltraBet();
        Listen(UltraBetManager.OnShowUltraBetTipMsg, OnShowUltraButton);
        OnClick(() => BetText.ToTheTop(Stage, static () =>
        {
            BetConfig.GetInstance().UtraBetting();
            UltraBetManager.Instance.UseUltraBet();
        }));
    }

    void OnShowUltraButton() => Node.ActiveSelf = true;
}
