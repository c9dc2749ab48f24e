using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Tells which shared jackpot a new bet has won or lost, and what the next one needs.</summary>
public class CommonJackpotBetChangePanel : AniTipPanel
{
    [Child("Text")] Label content = null!;

    protected override void Created()
    {
        base.Created();
        Listen<EJackpotChangeBet>(SlotControllerConstants.ShowComJkptBtChgePnlMsg, OnShowComJkptBtChgePnlMsg);
    }

    public void OnShowComJkptBtChgePnlMsg(EJackpotChangeBet eJackpotChangeBet)
    {
        if (CommonJackpotPanel.Levels is not [var grand, var major, ..]) return;
        content.Text = eJackpotChangeBet switch
        {
            EJackpotChangeBet.up_grand => "GRAND JACKPOT NOW ENABLED",
            EJackpotChangeBet.up_major => "MAJOR JACKPOT NOW ENABLED\n"
                + $"BET {Utilities.ThousandSeparatorNumber(grand.MinBet)} OR MORE FOR THE GRAND",
            EJackpotChangeBet.down_grand => Disabled("GRAND", grand.MinBet),
            _ => Disabled("MAJOR", major.MinBet),
        };
        // It answers the player's tap, so others' wins wait for it.
        if (open) KeepOpen();
        else Stage.Bus.Send(TipsPanelManager.ShowTipPanelMsg, eETipPanelChannel,
            new PopupWindowData { popupWindow = this, Priority = Priority, IsInsert = true });
    }

    static string Disabled(string name, long bet) =>
        $"{name} JACKPOT NOW DISABLED\nINCREASE BET TO {Utilities.ThousandSeparatorNumber(bet)} OR MORE TO ENABLE";
}
