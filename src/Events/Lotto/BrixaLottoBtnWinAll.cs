namespace Events.Lotto;

/// <summary>Costs a draw for each cell that it takes. The last draw of a board takes the centre alone.</summary>
public sealed class BrixaLottoBtnWinAll : BrixaLottoBtnDraw
{
    public override int GetDrawPoint() => base.GetDrawPoint() * (BrixaLotto.IsLastDraw ? 1 : BrixaLotto.Pool.Count);
}
