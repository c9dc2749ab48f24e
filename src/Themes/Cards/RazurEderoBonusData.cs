namespace Themes.Cards;

/// <summary>What the cells of the full lines are worth.</summary>
public sealed class RazurEderoBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    /// <summary>In bets: half of the bingos above this are announced.</summary>
    const int Large = 10;

    public override void CreateGameAward(MachineData machineData)
    {
        var data = (RazurEderoMachineData)machineData;
        gameAward.n = name;
        gameAward.v = data.Collected.Sum(item =>
            item.IsJackpot ? data.GetJackpotAwardWithCoins(item.JackpotIndex) * item.TotalMultiplier : item.GetCoins());
        data.PlayLargeBingo = gameAward.v > Large * data.machineSubConfig.coins && SlotServices.Current.Random.Next(2) == 0;
    }
}
