/*
 * Finds the coin number in InitUI; Close does nothing as long as StaysForSum holds for that
 * number.
 */
using Game.Dialogs;

namespace Game.Slots.Panels;

public class RespinEndDialogBase : UIDialog
{
    protected IncreaseText? CoinsText;

    public override void Close()
    {
        if (!StaysForSum(CoinsText)) base.Close();
    }

    public override void InitUI()
    {
        base.InitUI();
        CoinsText = FeatureDialogs.Number(this, "CoinsText/", "CoinFrame/WinCoin/");
    }
}
