/*
 * Draws four offers in advance into two parallel lists, cash and multipliers, from which Offer
 * later sets the award's value.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Offers;

/// <summary>Four offers of two to four items. The last two of the strip, the multipliers, never come first.</summary>
public class ZoziderOriziBonusData(string name, Dict? gameInfos)
    : OfferBonusData<ZoziderOriziBonusAward>(name, gameInfos)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZoziderOriziBonusData>(DataSwitch.ClassPrefix);

    public override int OfferCount => 4;

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.v, Award.vs, Award.ms) = (name, 1, [], []);
        for (var offer = 0; offer < OfferCount; offer++)
        {
            // The second chance is rolled only if the first succeeds: at 50 and 20 percent, 50
            // percent of offers get two items, 40 percent three and 10 percent four.
            var items =
                DrawItems(machineData, !Chance("ThirdChoose") ? 2 : Chance("FourthChoose") ? 4 : 3, notFirst: 2);
            Award.vs.Add([.. items.Where(static item => !item.isWild).Select(static item => item.Weight)]);
            Award.ms.Add([.. items.Where(static item => item.isWild).Select(static item => (int)item.Mutipler)]);
        }
    }

    public override double Offer(MachineData machineData, int offer) => Award.CreateAwardValue(offer);

    /// <summary>
    /// Next(100) gives 0 to 99, so 0 percent never succeeds and 100 always does.
    /// </summary>
    bool Chance(string percent) =>
        DictionaryUtil.GetDoubleValue(gameInfos, 0, percent) > SlotServices.Current.Random.Next(100);
}
