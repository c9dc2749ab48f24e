/*
 * Draws what all five offers hold in advance and stores it in the award, so that showing an offer
 * later only reads it. CreateGameAward fills three parallel lists, indexed by offer. Offer then
 * makes one of them the award's value, while LooksWorth estimates an offer without using the prize
 * or multiplier already drawn.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.Offers;

/// <summary>Five offers of two or three items: cash, the card that adds a prize, the wheel that multiplies.</summary>
public class R10OzivIvivBonusData(string name, Dict? gameInfos) : OfferBonusData<R10OzivIvivBonusAward>(name, gameInfos)
{
    const string Wheel = "IntWheelItemStack", Card = "IntCardItemStack";

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<R10OzivIvivBonusData>(DataSwitch.ClassPrefix);

    public override int OfferCount => 5;

    public RandomStrip<int> GetWheel(MachineData machineData) => machineData.NeedTable(Wheel)!;

    public RandomStrip<int> GetCard(MachineData machineData) => machineData.NeedTable(Card)!;

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.v, Award.vs, Award.ws, Award.cs) = (name, 1, [], [], []);
        for (var offer = 0; offer < OfferCount; offer++)
        {
            List<int> cash = [], wheel = [], card = [];
            foreach (var item in DrawItems(machineData, Draw(machineData, "IntOfferTimesStack").Value > 2 ? 3 : 2))
            {
                if (item.getBoolValue("IsWheel", false)) Add(wheel, Wheel);
                else if (item.getBoolValue("IsCard", false)) Add(card, Card);
                else cash.Add(item.Weight);
            }
            Award.vs.Add(cash);
            Award.ws.Add(wheel);
            Award.cs.Add(card);
        }

        void Add(List<int> list, string table)
        {
            // Value and place go in as a pair, so an empty list means that the offer lacks this
            // item.
            var (value, place) = Draw(machineData, table);
            list.AddRange([value, place]);
        }
    }

    /// <summary>
    /// Asking has a side effect: it overwrites Award.v. Cash of 5 and 10, a prize of 20 and a
    /// multiplier of 2 give (15 + 20) * 2 = 70.
    /// </summary>
    public override double Offer(MachineData machineData, int offer) => Award.CreateAwardValue(offer);

    // The player sees that an offer has the card or the wheel, not what they will bring.
    protected override double LooksWorth(MachineData machineData, int offer) =>
        (Award.vs[offer].Sum() + (Award.cs[offer].Count > 0 ? Mean(GetCard(machineData)) : 0))
        * (Award.ws[offer].Count > 0 ? Mean(GetWheel(machineData)) : 1);

    /// <summary>
    /// The mean by weight: values 2 and 5 with weights 3 and 1 give (6 + 5) / 4 = 2.75.
    /// </summary>
    static double Mean(RandomStrip<int> table) =>
        table.weightDatas.Sum(static entry => (double)entry.value * entry.weight) / table.TotalWeights;
}
