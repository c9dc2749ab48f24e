namespace Server.Events.Stamps;

public sealed class StampsRules : EventRules
{
    /// <summary>The wedges that the diamond stamps of a card turn, in their order.</summary>
    public List<int> DiamondWedges = [];

    /// <summary>After so many spins without a diamond wedge the next one hits.</summary>
    public int MostMisses;
}
