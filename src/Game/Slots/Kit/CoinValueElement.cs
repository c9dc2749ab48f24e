using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>A cell that writes on each symbol with a "TB" what that is worth at the present bet.</summary>
public class CoinValueElement : AnimatorElement
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.OnBetChange, ShowValue);
    }

    public override void OnSymbolVauleChanged()
    {
        base.OnSymbolVauleChanged();
        ShowValue();
    }

    /// <summary>What a grid doesn't hold stays dark, also when its reel starts.</summary>
    public override void ChangeColor(float r, float g, float b, float a)
    {
        base.ChangeColor(r, g, b, a);
        if (r == 1 && ReelContronller.machineController is Respins.LockIndepRepinController link)
            link.OnSymbolVauleSet(this);
    }

    /// <summary>In coins; 0 shows nothing.</summary>
    protected virtual double Value(MachineData data) =>
        (double)(data.itemManager.elementInfos.GetValueOrDefault(symbolValue)?.getFloatValue(ItemManager.TB, 0) ?? 0)
        * data.GetBaseWeight();

    void ShowValue()
    {
        if (CoinsText == null || ReelContronller == null) return;
        var value = Math.Round(Value(ReelContronller.machineController.machineData));
        CoinsText.Text = value > 0 ? Utilities.AbbreviateNumber(value) : "";
        CoinsText.Size = ReelContronller.reelConfig.elementHeight * 0.31f;
        AnimationGO?.GetBelow<SymbolPicture>()?.ShowValue(this);
    }
}
