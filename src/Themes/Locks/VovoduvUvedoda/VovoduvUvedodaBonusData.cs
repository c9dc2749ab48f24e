/*
 * Gives the wheel an award that also carries a pot, and pays pot times multiplier: bs 500 and vs 3
 * make 1500.
 */
namespace Themes.Locks.VovoduvUvedoda;

/// <summary>The wheel multiplies the pot.</summary>
public sealed class VovoduvUvedodaBonusData : WheelBonusData
{
    public VovoduvUvedodaBonusData(string name, Dict? gameInfos) : base(name, gameInfos) =>
        wheelBonusAward = new VovoduvUvedodaBonusAward();

    public override void SetGameAward(string awardInfo) => wheelBonusAward = Read<VovoduvUvedodaBonusAward>(awardInfo);

    public override void CreateGameAward(MachineData machineData)
    {
        base.CreateGameAward(machineData);
        // The constructor and SetGameAward both store this type, on which the cast relies.
        var award = (VovoduvUvedodaBonusAward)wheelBonusAward;
        (award.n, award.v) = (name, award.bs * award.vs);
    }
}
