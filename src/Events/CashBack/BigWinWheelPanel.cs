/*
 * Hands the wheel's promotion and buff to the base pendant, and writes the buff's share as a
 * percentage.
 */
namespace Events.CashBack;

/// <summary>Tells that big wins spin the wheel, and its best share.</summary>
public sealed class BigWinWheelPanel : BuffPendant
{
    protected override PlainEvent Promotion => Registration.Wheel;
    protected override BuffItem? Buff => Registration.WheelBuff;

    protected override void Fill(BuffItem buff) => MonoFun.FindTextAndSetText(Node, "UnLock/Text",
        "UP TO " + Utilities.ToPercentNumber(buff.GetFloatFromExtraDataByKey("Multipler")));

    protected override void OnClick()
    {
        // A tap shows the tip while it runs, and otherwise opens the promotion's dialog through
        // the action table.
        if (Runs) ShowTip();
        else MonoFun.GetActionAndDoIt("OpenCashBackBigWinWheelDialog", Node, Node.Name);
    }
}
