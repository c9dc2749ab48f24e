/*
 * Leads the player through the choice of doors and what follows it. OnEnterGame opens the dialog
 * and hands it this game, so that a choice can reach Select; when the dialog closes, OnChosen ends
 * the game for free spins, or first shows the coin prize in a second dialog. The flag _open lets
 * one choice through per entry.
 */
namespace Themes.Wheels.ZivizIzidava;

/// <summary>Three doors. The first choice counts; behind the third a small reel multiplies the coin prize.</summary>
public class ZivizIzidavaBonusGame : SelectBonusGame
{
    const int LargePrize = 39;
    const string Music = "FeatureBGM";

    bool _open;

    ZivizIzidavaBonusData Rules => (ZivizIzidavaBonusData)bonusData!;

    public override void OnEnterGame()
    {
        _open = true;
        MachineDialogs.Open(machineController, nameof(SelectBonusDialog), this, opened =>
        {
            if (opened is not ZivizIzidavaSelectBonusDialog dialog) return;
            dialog.selectBonusGame = this;
            dialog.OnInitUI(Data, Rules.Award);
            Sounds.PlayEffect("BonusIn");
        }, OnChosen);
    }

    public override void Select(int selectIndex)
    {
        if (!_open) return;
        _open = false;
        Rules.OnSelect(Data, selectIndex);
        machineController.machineGameState.ReportChoice(selectIndex != ZivizIzidavaBonusData.CoinPrize, false);
    }

    void OnChosen()
    {
        if (!this.Exists()) return;
        // Takes the first door if the dialog closed without a choice; after a choice _open is
        // false and this changes nothing.
        Select(0);
        if (Rules.fType != ZivizIzidavaBonusData.CoinPrize)
        {
            OnGameEnd();
            return;
        }
        var table = Rules.Award.bv > LargePrize ? "IntCoinPrizeCount2Stack" : "IntCoinPrizeCount1Stack";
        // With no step the dialog would never count up to the prize, hence at least one.
        var steps = Math.Max(1, Data.machineConfig.extroInfos.GetRandomInt(table));
        var reel = ((ZivizIzidavaMachineData)Data).CoinPrizeMachineData;
        StartMusic(Music);
        MachineDialogs.Open(machineController, nameof(ZivizIzidavaBonusReelsDialog), this,
            dialog => (dialog as ZivizIzidavaBonusReelsDialog)
                ?.Play(reel, steps, Data.BonusCoins(Rules.Award.bv), WinCoins),
            () =>
            {
                EndMusic(Music);
                OnGameEnd();
            });
    }
}
