namespace Themes.Wheels.Offers;

/// <summary>One light of an offer board.</summary>
public class DollarElement : PlayAnimatorMono
{
    /// <summary>Its group: cash in bets such as "5", a multiplier such as "2x", "card" or "wheel".</summary>
    public string key = "";

    [Child("Text")] Label text = null!;

    long currentCoins;

    public void SetText(long coins) => Write(Utilities.AbbreviateNumber(currentCoins = coins));

    public void SetTextMutiplier(int m) => Write(Utilities.AbbreviateNumber(currentCoins * m));

    /// <summary>What it says at this bet before an offer is taken.</summary>
    public string Begin(long bet)
    {
        currentCoins = int.TryParse(key, out var bets) ? bets * bet : 0;
        return currentCoins > 0 ? Utilities.AbbreviateNumber(currentCoins)
            : key switch { "card" => "CASE", "wheel" => "WHEEL", _ => "×" + key.TrimEnd('x') };
    }

    public void Write(string words)
    {
        text.Text = words;
        PlayAnimation("open");
    }
}
