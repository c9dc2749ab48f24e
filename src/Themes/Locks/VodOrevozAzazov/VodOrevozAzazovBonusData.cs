/*
 * Fills the award of an offer bonus: CreateGameAward draws the items of each offer and stores
 * their indexes, values and multipliers under the same offer index, from which Offer later has the
 * award work out its v.
 */
using Themes.Wheels;

namespace Themes.Locks.VodOrevozAzazov;

/// <summary>Draws four offers, each of a few different items.</summary>
public sealed class VodOrevozAzazovBonusData(string name, Dict? gameInfos)
    : TakeOrTryData<VodOrevozAzazovBonusAward>(name, gameInfos)
{
    public const string Items = "BonusSymbolMap";

    public override int OfferCount => 4;

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.v, Award.bs, Award.vs, Award.ms) = (name, 0, [], [], []);
        var (table, map) = (machineData.NeedTable("IntOfferItemStack"), machineData.machineConfig.GetSymbolMap(Items)!);
        for (var offer = 0; offer < OfferCount; offer++)
        {
            // Even without a table an offer adds its three lists, though empty, so that the
            // indexes of bs, vs and ms stay in step.
            var lit = new List<ItemManager.ItemInfo>();
            table?.GetDifferentValuesAndDoAction(
                machineData.machineConfig.extroInfos.GetRandomInt("IntBonusTimesStack"),
                item => lit.Add(map.getSymbolInfo(item)!));
            Award.bs.Add(lit.ConvertAll(item => item.Index));
            Award.vs.Add([.. lit.Select(ValueOf).Where(value => value > 0)]);
            // A positive value keeps an item's multiplier out, so no item counts twice; value 0
            // with multiplier 3 gives a factor of 3.
            Award.ms.Add([.. lit.Where(item => ValueOf(item) <= 0 && item.Mutipler > 1).Select(item => item.Mutipler)]);
        }
    }

    public override double Offer(MachineData machineData, int offer) => Award.CreateAwardValue(offer);

    public static int ValueOf(ItemManager.ItemInfo item) => item.getIntValue(ItemManager.TB, 0);
}
