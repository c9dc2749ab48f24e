/*
 * Ranks a cell's present symbol by its data and the name of its normal picture, and passes that
 * rank to the cell's breath effect, if it has one, when the reel lands.
 */
namespace Game.Slots.Runtime;

public partial class BaseSymbolElement
{
    /// <summary>
    /// Matched as case-sensitive beginnings of a picture's name, the first match winning.
    /// </summary>
    static readonly (string Treatment, SymbolRank Rank)[] Treatments =
    [
        ("TileLetter", SymbolRank.Cheap), ("TileGem", SymbolRank.Cheap), ("TileSticker", SymbolRank.Cheap),
        ("TileFaint", SymbolRank.Cheap), ("TileBar", SymbolRank.Middling), ("TileMedal", SymbolRank.Middling),
        ("TileStar", SymbolRank.Special), ("TileCast", SymbolRank.Special), ("TileCoin", SymbolRank.Special),
        ("TileOrb", SymbolRank.Special), ("TileBall", SymbolRank.Special),
    ];

    /// <summary>
    /// As the player reads it: from the picture's treatment. A treatment of the machine's own counts as dear.
    /// </summary>
    public virtual SymbolRank Rank
    {
        get
        {
            // While LoadAnimation shows its parts, _symbolValue is the symbol being loaded, so a
            // part that asks gets that one's rank.
            var info = ReelContronller.machineController.machineData.itemManager.elementInfos.GetValueOrDefault(
                _symbolValue);
            if (info == null || ReelContronller.elementConfigs.GetNormalSprite(_symbolValue) is not { } sprite)
                return SymbolRank.Cheap;
            // Comes before the pictures: a wild drawn as a TileGem is still Wild.
            if (info.isWild) return SymbolRank.Wild;
            foreach (var (treatment, rank) in Treatments)
                if (sprite.Picture.StartsWith(treatment, StringComparison.Ordinal)) return rank;
            return SymbolRank.Dear;
        }
    }

    /// <summary>Its reel has hit its place.</summary>
    public virtual void Land() => Get<Kit.SymbolBreath>()?.Land(Rank);
}
