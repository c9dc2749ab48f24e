/*
 * Makes RoduzUduvPostGameAward the award of this game, both when the game is built and when an
 * award is read from text, since the machine data and the feature game cast the link award to that
 * type.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>Its placeholders become jackpot candies and level-up candies.</summary>
public sealed class RoduzUduvPostGame : LinkPostGame
{
    public RoduzUduvPostGame(string name, Dict? gameInfos) : base(name, gameInfos) =>
        linkGameAward = new RoduzUduvPostGameAward();

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RoduzUduvPostGame>(DataSwitch.ClassPrefix);

    public override void SetGameAward(string awardInfo) => linkGameAward = Read<RoduzUduvPostGameAward>(awardInfo);

    /// <summary>
    /// Symbols tagged IsRespinStack draw from their own table; the base chooses for the others.
    /// </summary>
    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsRespinStack") ? "IntJ05Stack" : base.TableOf(machineData, symbol);
}
