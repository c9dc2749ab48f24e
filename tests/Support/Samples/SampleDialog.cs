/*
 * Opens the dialog named in its field half a second after FillSample, on a canvas of its own with
 * order 100. Each cast tries one kind of dialog and does nothing for the others, so one component
 * serves them all.
 */
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Support.Samples;

/// <summary>
/// On a machine's scene with a <see cref="SampleMachine"/>: opens one of its dialogs, filled, for pictures.
/// </summary>
public sealed class SampleDialog : Component, ISample
{
    public string dialog = "";
    public int spins = 10;

    /// <summary>Of a paytable, from 0.</summary>
    public int page;

    public long coins = 12_480_500;

    public void FillSample() => this.After(0.5, () =>
    {
        // A name without a template ends here, with no dialog and no error.
        if (Templates.Load(dialog) is not { } node) return;
        var shown = node.Get<UIDialog>();
        // Set before the node joins the stage, so the dialog has its coins from the start.
        shown?.qmAction = new QMAction(new Dict { [SlotControllerConstants.bigWinCoin_Key] = coins }, null);
        Stage.Root.Add("Dialogs").Stretch().Add(new Canvas { Order = 100 }).Node.Add(node);
        (shown as IFreespinDialog)?.SetFreespinNum(spins);
        (shown as IFreespinEndDialog)?.SetFreespinNum(spins, coins, true);
        (shown as IBigWinDialog)?.SetCoinsNumber(null);
        (shown as RespinEndDialog)?.SetWinCoin(coins, true);
        (shown as AutoSpinWinDialog)?.SetNum(spins, true);
        (shown as JackpotWinDialog)?.Show(coins, 3, "jackpots/grand");
        // One message for each page to turn, half a second apart: page 2 sends at 0.5 and 1
        // second, page 0 sends none.
        for (var i = 0; i < page; i++)
            this.After(0.5 + i * 0.5, () => Stage.Bus.Send(PaytableDialog.TouchPaytableInputMsg, -1, 0));
    });
}
