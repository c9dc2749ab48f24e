using Game.Slots.Runtime;

namespace Events.CashBack;

/// <summary>What the spins have put by so far.</summary>
public sealed class CashbackPanel : BuffPendant
{
    protected override PlainEvent Promotion => Registration.CashBack;
    protected override BuffItem? Buff => Promotion.Buff;

    protected override void Created()
    {
        base.Created();
        // A spin is answered while its reels turn: coins that it puts by would tell that it wins nothing.
        Listen<bool>("RefreshCashBack", _ =>
        {
            if (BetweenSpins.Now) Refresh();
        });
    }

    protected override void Fill(BuffItem buff) => MonoFun.FindTextAndSetText(Node, "UnLock/Text",
        Utilities.ThousandSeparatorNumber(DictionaryUtil.GetLongByKey(buff.ExtraData, "CashCoins")));

    protected override void OnClick()
    {
        if (Runs) ShowTip();
        else Promotion.Open("CashBackDialog", "Activity");
    }
}
