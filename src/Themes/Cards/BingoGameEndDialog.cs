namespace Themes.Cards;

/// <summary>The jackpot that three stars have won.</summary>
public sealed class BingoGameEndDialog : FreespinEndDialog
{
    /// <summary>Sent as it closes: the stars go dark.</summary>
    public const string OnBingoGameEndMsg = nameof(OnBingoGameEndMsg);

    /// <summary>By jackpot: its name.</summary>
    public List<string> Sprites = [];

    public void SetText(long number) => SetWinCoin(number, true);

    public void SetJackpotImage(int index) => Node.Get<Image>("Animation/T1")!.Picture = Sprites[index];

    public override void Close()
    {
        base.Close();
        Stage.Bus.Send(OnBingoGameEndMsg);
    }
}
