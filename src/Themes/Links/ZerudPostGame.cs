using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>From the ninth counted chip on, placeholders are drawn from another table.</summary>
public sealed class ZerudPostGame : LinkPostGame
{
    public ZerudPostGame(string name, Dict? gameInfos) : base(name, gameInfos)
    {
        linkGameAward = new VivizEvivPostGameAward();
        FreespinTirggerJackpotCount = DictionaryUtil.GetIntValue(gameInfos, 16, "TriggerCount");
    }

    /// <summary>So many chips in free spins win the grand jackpot.</summary>
    public int FreespinTirggerJackpotCount { get; }

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZerudPostGame>(DataSwitch.ClassPrefix);

    public override void SetGameAward(string awardInfo) => linkGameAward = Read<VivizEvivPostGameAward>(awardInfo);

    public override string GetStackName(MachineData machineData) =>
        !machineData.awardProcess.trs && linkGameAward is VivizEvivPostGameAward { CollectCount: >= 9 }
            ? "IntJackPotAfterNineRandomStack"
            : base.GetStackName(machineData);
}
