namespace Events.Bingo;

/// <summary>Explains the wild ball.</summary>
public sealed class BingoGameWildTipPanel : CommonAniTipPanel
{
    public void CheckShowPanel() => OnCommonAniTipButtonClick();
}
