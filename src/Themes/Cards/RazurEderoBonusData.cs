namespace Themes.Cards;

/// <summary>What the cells of the full lines are worth.</summary>
public sealed class RazurEderoBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    /// <summary>In bets: half of the bingos above this are announced.</summary>
    const int Large = 10;

    /// <summary>Credits by jackpot, as they stood at the draw: pools grow while the bingo is shown.</summary>
    public Dictionary<int, double> Jackpots { get; } = [];

    public override void CreateGameAward(MachineData machineData)
    {
        var data = (RazurEderoMachineData)machineData;
        gameAward.n = name;
        foreach (var item in data.Collected.Where(item => item.IsJackpot))
            Jackpots[item.JackpotIndex] = data.GetJackpotAwardWithCoins(item.JackpotIndex);
        gameAward.v = data.Collected.Sum(item =>
            item.IsJackpot ? Jackpots[item.JackpotIndex] * item.TotalMultiplier : item.GetCoins());
        data.PlayLargeBingo = gameAward.v > Large * data.machineSubConfig.coins
            && SlotServices.Current.Random.Next(2) == 0;
    }
}
