namespace Events.Bingo;

/// <summary>Says that coin packs bring wild balls, and for how long.</summary>
public sealed class BingoGameWildDialog : EventNoticeDialog
{
    protected override DateTime? End => BingoGameManager.Instance.mWildBallEvent?.EndDateTime;
}
