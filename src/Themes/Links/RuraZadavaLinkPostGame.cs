/*
 * Gives every spin the same stack table, whatever the machine's state, and uses an award whose
 * DealData does nothing.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>One table for all spins, and no cell collects.</summary>
public sealed class RuraZadavaLinkPostGame : LinkPostGame
{
    public RuraZadavaLinkPostGame(string name, Dict? gameInfos) : base(name, gameInfos) =>
        linkGameAward = new RuraZadavaPostGameAward();

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RuraZadavaLinkPostGame>(DataSwitch.ClassPrefix);

    /// <summary>
    /// The same type as in the constructor, so an award read from text also deals nothing.
    /// </summary>
    public override void SetGameAward(string awardInfo) => linkGameAward = Read<RuraZadavaPostGameAward>(awardInfo);

    public override string GetStackName(MachineData machineData) => "IntJackPotRandomStack";
}
