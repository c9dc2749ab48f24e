/*
 * Presents the drawn offers on the board, with the number still to come and the current multiple
 * of the bet. GetOffer makes the offer the award before it reads WinCoins and puts the multiple
 * back to X0; OnOffered then writes the real one.
 */
namespace Themes.Wheels.Offers;

/// <summary>
/// Final Curtain Deal: the show's four offers: so many bets, times the multipliers that light up with them.
/// </summary>
public class ZoziderOriziBonusGame : DollarBoardGame
{
    [Child("Left/Text")] Label leftTime = null!;
    [Child("Bets/Text")] Label offer = null!;

    ZoziderOriziBonusData Rules => (ZoziderOriziBonusData)GetBonusGameData()!;
    ZoziderOriziBonusAward Award => Rules.Award;

    protected override int OfferCount => Award.vs.Count;

    protected override string TextOf(int place) => Element(place).key;

    protected override Offer GetOffer(int index)
    {
        (leftTime.Text, offer.Text) = ($"{OfferCount - index - 1}", "X0");
        Award.CreateAwardValue(index);
        // These must equal the elements' keys: cash 5 with multiplier 2 looks for "5" and "2x".
        var keys = Award.vs[index].Select(static bets => $"{bets}").Concat(Award.ms[index].Select(static m => $"{m}x"));
        return new(Light(keys), WinCoins);
    }

    protected override void OnOffered()
    {
        base.OnOffered();
        offer.Text = $"X{Award.v}";
    }

    protected override bool IsGood(int index) => Rules.IsGood(Data, index);

    protected override void OnTaken(int index)
    {
        MonoFun.SetText_text(counter, $"Bonus Win X{Award.v}");
        this.After(0.8, ShowBonusCashDialog);
    }
}
