/*
 * Leaves the dealing step empty, so held cells pass through it unchanged.
 */
namespace Themes.Links;

public sealed class RuraZadavaPostGameAward : LinkPostGameAward
{
    public override void DealData() { }
}
