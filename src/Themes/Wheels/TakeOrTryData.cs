namespace Themes.Wheels;

/// <summary>
/// A bonus of offers, of which the player takes one. Whoever chooses for him, the simulator or a machine that spins by
/// itself, takes the first that looks worth "GoodOffer", else the last: a blind choice would win less.
/// </summary>
public abstract class TakeOrTryData<TAward>(string name, Dict? gameInfos) : BonusData<TAward>(name, gameInfos)
    where TAward : GameAward, new()
{
    public abstract int OfferCount { get; }

    /// <summary>Makes this offer the award, and answers its value.</summary>
    public abstract double Offer(MachineData machineData, int offer);

    public bool IsGood(MachineData machineData, int offer) => offer == OfferCount - 1
        || LooksWorth(machineData, offer) >= DictionaryUtil.GetDoubleValue(gameInfos, 0, "GoodOffer");

    public override void Simulate(MachineData machineData, ISimulation scene)
    {
        var good = Enumerable.Range(0, OfferCount).First(offer => IsGood(machineData, offer));
        Offer(machineData, scene.Pick(OfferCount, good));
        base.Simulate(machineData, scene);
    }

    /// <summary>By what the player sees of it.</summary>
    protected virtual double LooksWorth(MachineData machineData, int offer) => Offer(machineData, offer);
}
