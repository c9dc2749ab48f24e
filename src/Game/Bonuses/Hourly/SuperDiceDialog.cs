/*
 * Shows a multiplier that the caller has already settled, as a die roll, and then pays the coins.
 * OnPlayDice works out the sum and fills the settlement panel first; the Roll routine only
 * animates and reveals that panel at its end. The button there collects through
 * LobbyBottomAwardMgr, and a successful payment releases the draw kept by PrizeDraw.
 */
using System.Collections;
using Game.Audio;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>Rolls the die that multiplies super coins, and pays them. It can't be left unpaid.</summary>
public sealed class SuperDiceDialog : UIDialog
{
    /// <summary>The pips of each number, of nine places row by row.</summary>
    static readonly string[] Faces = ["4", "26", "246", "0268", "02468", "023568"];

    /// <summary>
    /// The final sum, fixed before the roll so that the labels and the payment use the same number.
    /// </summary>
    long mDiceCoins;

    public void OnPlayDice(int m)
    {
        var (centre, panel) = (LobbyBottomAwardMgr.Instance, Node.Find("ContentPanel/SettlementPanel")!);
        bResponseBackButton = false;
        mDiceCoins = centre.GetCurrentmHourlySuperCoins() * m;
        FindTextAndSetText(panel, "SuperReward", "$" + BonusViews.Coins(LobbyBottomAwardMgr.mHourlySuperCoinsBase));
        FindTextAndSetText(panel, "MultiplierText", BonusViews.Times(centre.LeaguesMultiplier));
        FindTextAndSetText(panel, "DiceResult", BonusViews.Times(m));
        FindTextAndSetText(panel, "CoinsText", "$" + BonusViews.Coins(mDiceCoins));
        FindButtonAndSetOnClick(panel, "BtnAccept", () =>
        {
            // The callback closes the dialog 0.8 seconds after it is called; a refused payment
            // closes it at once and leaves the draw in PrizeDraw, so the same prize waits for the
            // next time.
            var paid = centre.CollectSuperCoins(mDiceCoins, panel.Find("BtnAccept")!,
                () => this.After(0.8, ForceClose));
            if (paid) PrizeDraw.Paid(nameof(SuperDiceDialog));
            // The wait may have grown meanwhile, when a speed-up ran out.
            else ForceClose();
        }, repeat: false);
        Run(Roll(m, panel));
    }

    IEnumerator Roll(int m, Node settlement)
    {
        ShowFace(6);
        yield return Wait.Seconds(0.5f);
        FindAnimatorSetTrigger(Node, "ContentPanel/Dice", "play");
        AudioEntity.Instance.PlayDiceRollEffect();
        for (var turn = 0; turn < 13; turn++)
        {
            // Steps of 5 modulo 6 give 1, 6, 5, 4, 3, 2, 1 and so on, so no face follows itself;
            // the pauses grow from 0.07 to 0.19 seconds.
            ShowFace(turn * 5 % 6 + 1);
            yield return Wait.Seconds(0.07f + turn * 0.01f);
        }
        ShowFace(m);
        AudioEntity.Instance.PlayEffect(m > Faces.Length ? "BigWin" : "WheelWin");
        yield return Wait.Seconds(0.7f);
        settlement.ActiveSelf = true;
        FindSceneObjectAndSetActive(Node, "Confetti", true);
    }

    /// <summary>
    /// Numbers from 1 to 6 light their pips. Others find no face, so all pips go dark and the gold
    /// side shows the multiplier instead, such as for 10.
    /// </summary>
    void ShowFace(int number)
    {
        var (die, pips) = (Node.Find("ContentPanel/Dice/Body")!, Faces.ElementAtOrDefault(number - 1) ?? "");
        foreach (var (place, pip) in die.Find("Pips")!.Children.Index())
            pip.ActiveSelf = pips.Contains((char)('0' + place));
        FindSceneObjectAndSetActive(die, "Gold", pips == "");
        FindTextAndSetText(die, "Gold/Text", BonusViews.Times(number));
    }
}
