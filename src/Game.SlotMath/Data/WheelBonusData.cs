namespace Game.Slots.Data;

public class WheelBonusAward : GameAward
{
    /// <summary>The wedge's value; what isn't above 0 pays nothing and may mean something to the machine.</summary>
    public int vs { get; set; }

    /// <summary>The wedge's place in the table.</summary>
    public int i { get; set; }
}

/// <summary>
/// One turn of a weighted wheel. "Base" and "Free" of its data may each name a "Wheel", the latter for respins.
/// </summary>
public class WheelBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    public WheelBonusAward wheelBonusAward = new();
    public string Wheel = DictionaryUtil.GetStringValue(gameInfos, "IntWheelStack", "Base", "Wheel");

    public override GameAward GetGameAward() => wheelBonusAward;
    public override void SetGameAward(string awardInfo) => wheelBonusAward = Read<WheelBonusAward>(awardInfo);
    public RandomStrip<int>? GetWheel(MachineData machineData) => machineData.NeedTable(Wheel);

    public override void CreateGameAward(MachineData machineData)
    {
        var award = wheelBonusAward;
        (award.n, award.v, award.vs, award.i) = ("BonusGame", 0, 0, -1);
        Wheel = DictionaryUtil.GetStringValue(gameInfos, Wheel, machineData.awardProcess.trs ? "Free" : "Base",
            "Wheel");
        if (GetWheel(machineData) is not { } wheel) return;
        award.vs = wheel.GetAndCreateOne();
        award.i = wheel.resultStartAtReel;
        award.v = Math.Max(0, award.vs);
    }
}
