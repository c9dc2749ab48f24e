namespace Events.WinPromotions;

/// <summary>Sells packs that count mega wins for some hours, and tells what earlier ones have gathered.</summary>
public sealed class MegaWinnerDialog : WinPromotionDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (MegaWinner.Gathered is > 0 and var coins)
            Node.Write("ContentPanel/Text",
                $"{Utilities.ThousandSeparatorNumber(coins)} coins are yours. Another pack can raise them!");
    }
}
