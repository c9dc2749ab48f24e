namespace Events.Bingo;

/// <summary>The prize for all levels.</summary>
public sealed class BingoGameRoundSwitchDialog : BingoGameCoinsAwardDialog
{
    protected override void OnPaid(Dict? reply)
    {
        PlayContext.Current.PayPrizes();
        base.OnPaid(reply);
    }

    protected override void Gone()
    {
        base.Gone();
        PlayContext.Current.PayPrizes();
    }

    protected override void OnBtnAcceptClick() => Stage.Current.Bus.Send(BingoMsg.RoundClosed);
}
