using System.Collections;
using Engine.Controls;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;
using static Game.UI.MonoFun;

namespace Game.Bonuses;

/// <summary>The wheel of a bonus dialog with its top prize, and the panel that shows what it has won.</summary>
public sealed class BonusWheelView(UIDialog dialog)
{
    Action? _collect;

    Node Panel => dialog.Node.Find("ContentPanel")!;

    public WheelController_Long Wheel => Panel.Get<WheelController_Long>("Wheel/Turning")!;

    /// <param name="coins">
    /// What a wedge of 1 is worth, with every bonus in it: small wedges get their share too.
    /// </param>
    public void Show(RandomStrip<long> table, decimal coins, float seconds = 0)
    {
        Wheel.SetWheelData(table, (double)Math.Round(coins));
        for (var i = 0; i < table.Count; i++)
            if (table.GetFlag(i)) FindImageAndSetTexture(Wheel.Get<WheelFace>()!.Items[i], "Icon", "crown");
        BonusViews.Roll(Panel, "Prize/Amount/Text", Wheel.GetWedgeValueByIndex(0), seconds);
    }

    /// <summary>For a routine: a factor flies to the hub.</summary>
    public IEnumerator Fly(Node? from, string text) => BonusViews.FlyFactor(from, Panel.Find("Wheel/Hub"), text);

    public void Spin(Action stopped)
    {
        AudioEntity.Instance.PlayEffect("wheel_spin");
        Wheel.OnInitGameConfig(null, () => stopped(), null);
        Wheel.StartRoll();
    }

    /// <param name="collect">Runs once, when the player takes the prize.</param>
    /// <param name="sum">How the prize is made up.</param>
    public void Settle(long prize, Action collect, string sum = "")
    {
        var settlement = dialog.Node.Find("SettlementPanel")!;
        FindTextAndSetText(settlement, "ContentPanel/Sum", sum);
        AudioEntity.Instance.PlayEffect("WheelWin");
        FindSceneObjectAndSetActive(Panel, "Wheel/Won", true);
        dialog.After(1, () =>
        {
            settlement.ActiveSelf = true;
            AudioEntity.Instance.PlayEffect("WheelSettlement");
            BonusViews.Roll(settlement, "ContentPanel/WInCoins", prize, 1);
        });
        settlement.Get<Button>("ContentPanel/BtnAccept")!.Enabled = true;
        var bound = _collect != null;
        _collect = collect;
        if (bound) return;
        FindButtonAndSetOnClick(settlement, "ContentPanel/BtnAccept", () =>
        {
            BonusViews.FlyCoins(settlement.Find("ContentPanel/BtnAccept")!, 20);
            // Who collects while the sum counts up still reads all of it.
            var sum = settlement.Get<IncreaseText>("ContentPanel/WInCoins")!;
            dialog.After(sum.display == sum.target ? 0 : UIDialog.SumStands,
                () => FindAnimatorSetTrigger(settlement, "", "out"));
            sum.Completed();
            FindSceneObjectAndSetActive(Panel, "Wheel/Won", false);
            _collect();
        }, repeat: false);
    }
}
