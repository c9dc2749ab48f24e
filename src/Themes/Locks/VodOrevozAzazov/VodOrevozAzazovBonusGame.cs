/*
 * Leads the player through the offers stored in the bonus award. OnEnterGame covers the reels for
 * lockUpTime before the base game starts; GetOffer then writes the headings and prices an offer,
 * OnOffered shows its price, and OnTaken settles the choice and opens the cash dialog. Pricing an
 * offer writes the award's v, so v belongs to whichever offer was priced last.
 */
namespace Themes.Locks.VodOrevozAzazov;

/// <summary>The auction: the player takes a bid or waits for the next, and must take the fourth.</summary>
public sealed class VodOrevozAzazovBonusGame : OfferBoardGame
{
    static readonly string[] Titles = ["FIRST OFFER", "SECOND OFFER", "THIRD OFFER", "FINAL OFFER"];

    /// <summary>Covers the reels for so many seconds before the view goes up.</summary>
    public Node? mLockUp;
    public float lockUpTime = 1.5f;

    [Child("Offer/LineBet")] Label mLineBetText = null!;
    [Child("Heading")] Label mLeftText = null!;
    [Child("Left")] Label mOfferText = null!;
    [Child("Auctioneer")] Node mLeftAni = null!;

    public VodOrevozAzazovBonusGame() => music = "bonusbgm";

    VodOrevozAzazovBonusAward bonusAward => (VodOrevozAzazovBonusAward)GetBonusGameAward()!;

    protected override int OfferCount => bonusAward.bs.Count;

    public override void OnEnterGame()
    {
        Fade.Show(mLockUp);
        Sounds.PlayEffect("gavel");
        this.After(lockUpTime, () =>
        {
            Fade.Out(mLockUp);
            base.OnEnterGame();
        });
    }

    protected override bool IsGood(int index) =>
        ((VodOrevozAzazovBonusData)GetBonusGameData()!).IsGood(Data, index);

    protected override string LightSound(int number) => $"bonusshow{number}";

    protected override void OnOffered()
    {
        mLineBetText.Text = $"{Utilities.AbbreviateNumber(Data.BonusCoins(1))}  X{bonusAward.v}";
        foreach (var place in bonusAward.bs[Index]) Play(place, "win_idle");
    }

    protected override Offer GetOffer(int index)
    {
        SetLeftText(index);
        // The call also sets v: values 2 and 3 with a multiplier of 2 give (2 + 3) × 2 = 10.
        // Without values the sum counts as 1, so that a lone multiplier still pays.
        return new(bonusAward.bs[index], Data.BonusCoins(bonusAward.CreateAwardValue(index)));
    }

    void SetLeftText(int index)
    {
        mLeftText.Text = Titles[Math.Min(index, Titles.Length - 1)];
        mLineBetText.Text = "THE BIDS COME IN";
        // Of four offers, index 0 leaves 3 and index 3 leaves 0.
        mOfferText.Text = $"OFFERS LEFT: {OfferCount - 1 - index}";
        MonoFun.FindAnimatorSetTrigger(mLeftAni, "", "roll");
        Sounds.PlayEffect(index == 0 ? "beforepick" : "refresh");
    }

    protected override string TextOf(int place)
    {
        var item = Data.machineConfig.GetSymbolMap(VodOrevozAzazovBonusData.Items)!.getSymbolInfo(place)!;
        return VodOrevozAzazovBonusData.ValueOf(item) is > 0 and var value
            ? Utilities.AbbreviateNumber(Data.BonusCoins(value))
            : $"×{item.Mutipler}";
    }

    protected override void OnTaken(int index)
    {
        // Sets v to the taken offer before the dialog opens, as another may have been priced
        // since.
        bonusAward.CreateAwardValue(index);
        ShowBonusCashDialog();
    }
}
