namespace Themes.Cards;

/// <summary>A cell with a ball of coins, a multiplier or a jackpot.</summary>
public sealed class RazurEderoBingoItemUI : DaubCell
{
    /// <summary>Credits from which a ball counts as a big one.</summary>
    public const int Big = 25;

    /// <summary>By jackpot.</summary>
    public List<string> mJackpotTextureList = [];

    /// <summary>What multiplies a jackpot.</summary>
    [Child("Times")] Label mJackpotText = null!;

    public RazurEderoMachineData mRazurEderoMachineData { get; set; } = null!;
    public RazurEderoMachineData.BingoItemData? Content => mRazurEderoMachineData.GetBingoItemDataByIndex(mIndex);

    public string BallPicture => Content switch
    {
        null => "",
        { IsJackpot: true } item => mJackpotTextureList.ElementAtOrDefault(item.JackpotIndex) ?? "",
        { HasMultiplier: true } => "DaubBall:rose",
        var item => item.Coins >= Big ? "DaubBall:topaz" : "DaubBall:lagoon",
    };

    /// <param name="extra">With what the multipliers of its lines have made of it.</param>
    public void Refresh(string trigger, bool extra = false)
    {
        var item = Content;
        var times = item is not { IsJackpot: true } ? 1 : extra ? item.TotalMultiplier : item.mDiffuseJackpotMultiplier;
        mJackpotText.Text = times > 1 ? $"{times}x" : "";
        ShowBall(BallPicture, item switch
        {
            null or { IsJackpot: true } => "",
            { HasMultiplier: true } => $"{item.Multiplier}x",
            _ => Utilities.AbbreviateNumberWithOneF(
                Math.Round((extra ? item.GetCoins() : item.Coins) * mRazurEderoMachineData.GetBaseWeight())),
        });
        PlayAnimation(item == null ? "hide" : trigger);
    }
}
