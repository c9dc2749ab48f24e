namespace Themes.Wheels.Offers;

/// <summary>An offer board of <see cref="DollarElement"/>s, whose values are bets.</summary>
public abstract class DollarBoardGame : OfferBoardGame
{
    static readonly string[] Ordinals = ["FIRST OFFER", "SECOND OFFER", "THIRD OFFER", "FOURTH OFFER"];

    protected DollarBoardGame() => (music, lightSound, blinkSound) = ("dollar_bgm", "dollar1", "dollar2");

    /// <summary>The places that the offer lights, in their order.</summary>
    protected List<int> wins { get; private set; } = [];

    protected long Bet => Data.machineGameState.currentBetNumber;

    protected DollarElement Element(int place) => Places[place].Get<DollarElement>()!;

    /// <summary>A light of each group; one that has none left is passed over.</summary>
    protected List<int> Light(IEnumerable<string> keys)
    {
        var lit = new List<int>();
        foreach (var key in keys)
        {
            var group = Enumerable.Range(0, Places.Count).Except(lit)
                .Where(place => Element(place).key == key).ToList();
            if (group.Count > 0) lit.Add(group[Stage.Random.Next(group.Count)]);
        }
        return wins = lit;
    }

    protected override void OnOffered()
    {
        foreach (var place in wins) Element(place).PlayAnimation("win_idle");
    }

    protected override string TextOf(int place) => Element(place).Begin(Bet);

    protected override string NameOf(int index) =>
        index < Math.Min(OfferCount - 1, Ordinals.Length) ? Ordinals[index] : base.NameOf(index);
}
