namespace Themes.Locks.VodOrevozAzazov;

/// <summary>Draws four offers, each of a few different items.</summary>
public sealed class VodOrevozAzazovBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    public const string Items = "BonusSymbolMap";
    const int Offers = 4;

    VodOrevozAzazovBonusAward mVodOrevozAzazovBonusAward = new();

    public override GameAward GetGameAward() => mVodOrevozAzazovBonusAward;

    public override void SetGameAward(string awardInfo) =>
        mVodOrevozAzazovBonusAward = Read<VodOrevozAzazovBonusAward>(awardInfo);

    public override void CreateGameAward(MachineData machineData)
    {
        var award = mVodOrevozAzazovBonusAward = new() { n = name };
        var (table, map) = (machineData.NeedTable("IntOfferItemStack"), machineData.machineConfig.GetSymbolMap(Items)!);
        for (var offer = 0; offer < Offers; offer++)
        {
            var lit = new List<ItemManager.ItemInfo>();
            table?.GetDifferentValuesAndDoAction(
                machineData.machineConfig.extroInfos.GetRandomInt("IntBonusTimesStack"),
                item => lit.Add(map.getSymbolInfo(item)!));
            award.bs.Add(lit.ConvertAll(item => item.Index));
            award.vs.Add([.. lit.Select(ValueOf).Where(value => value > 0)]);
            award.ms.Add([.. lit.Where(item => ValueOf(item) <= 0 && item.Mutipler > 1).Select(item => item.Mutipler)]);
        }
    }

    public static int ValueOf(ItemManager.ItemInfo item) => item.getIntValue(ItemManager.TB, 0);

    public override void Simulate(MachineData machineData, ISimulation scene)
    {
        mVodOrevozAzazovBonusAward.CreateAwardValue(scene.Pick(Offers));
        base.Simulate(machineData, scene);
    }
}
