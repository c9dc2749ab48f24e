namespace Themes.Classic;

/// <summary>The jackpot's dialog shows the three gems that won it; "jackpotNumber" has their pictures.</summary>
public class DudivEdeVedaOnJackpotProcess : OnJackpotProcess
{
    static readonly string[] Places = ["SymbolNumber", "SymbolNumber1", "SymbolNumber2"];

    /// <summary>The last jackpot is won by one gem of each kind, and named by the one in the middle.</summary>
    public override string NameOf(int index) => base.NameOf(index == jackpotNumber.Count ? 1 : index);

    protected override float OnJackpotLit(int index) => 1.2f;

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        foreach (var (place, symbol) in Places.Zip(Winners))
        {
            if (dialog.Node.Get<Image>("SettlementPanel/" + place) is not { } gem) continue;
            (gem.Picture, gem.Node.ActiveSelf) = (jackpotNumber[symbol], true);
        }
    }
}
