using static Game.Data.DictionaryUtil;

namespace Events.Clans.Chest;

/// <summary>The club has missed its key: the player's points are changed into coins.</summary>
public sealed class BrixaClanNotCollectKeyDialog : ClanRewardDialog
{
    [Child("ContentPanel/SliderPanel/Slider")] BrixaClanPointSliderPanel bar = null!;
    [Child("ContentPanel/CoinsPanel/LayoutPanel")] BrixaClanExchangeCoinsPanel exchange = null!;

    protected override string ClaimButton => "ContentPanel/BtnAccept";

    protected override void Fill(AddRewards claim)
    {
        bar.SetKeyProgress(GetIntByKey(claim.para, "groupScore"));
        exchange.SetExchange(GetIntByKey(claim.para, "Score"), CoinsOf(Awards));
    }
}
