/*
 * Ties the numbered card's panel to this machine and labels reel symbols with their numbers.
 */
namespace Themes.Cards;

/// <summary>Writes its number on each ball of the reels.</summary>
public sealed class ZodorUzoraGameMachineController : MachineController
{
    public ZodorUzoraBallPanel zodorUzoraBallPanel = null!;

    public override void CreateDataCallBack() => zodorUzoraBallPanel.Init(this);

    public override void OnSymbolVauleSet(BaseSymbolElement symbolElement)
    {
        // A symbol without an entry yields 0, which empties the label instead of showing a number.
        var number = ZodorUzoraMachineData.NumberOf(
            machineData.itemManager.elementInfos.GetValueOrDefault(symbolElement.symbolValue));
        symbolElement.CoinsText?.Text = number > 0 ? $"{number}" : "";
    }
}
