namespace Events.CashBack;

/// <summary>What the spins have put by so far.</summary>
public sealed class CashbackPanel : BuffPendant
{
    protected override PlainEvent Promotion => Registration.CashBack;
    protected override BuffItem? Buff => Promotion.Buff;

    protected override void Created()
    {
        base.Created();
        Listen<bool>("RefreshCashBack", _ => Refresh());
    }

    protected override void Fill(BuffItem buff) => MonoFun.FindTextAndSetText(Node, "UnLock/Text",
        Utilities.ThousandSeparatorNumber(DictionaryUtil.GetLongByKey(buff.ExtraData, "CashCoins")));

    protected override void OnClick()
    {
        if (Runs) ShowTip();
        else Promotion.Open("CashBackDialog", "Activity");
    }
}
