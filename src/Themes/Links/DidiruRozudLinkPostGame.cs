/*
 * Keeps a DidiruRozudLinkGameGameAward in linkGameAward, both when built and when read from text,
 * because users of the walls cast to that type.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

public sealed class DidiruRozudLinkPostGame : LinkPostGame
{
    public DidiruRozudLinkPostGame(string name, Dict? gameInfos) : base(name, gameInfos) =>
        linkGameAward = new DidiruRozudLinkGameGameAward();

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DidiruRozudLinkPostGame>(DataSwitch.ClassPrefix);

    public override void SetGameAward(string awardInfo) =>
        linkGameAward = Read<DidiruRozudLinkGameGameAward>(awardInfo);
}
