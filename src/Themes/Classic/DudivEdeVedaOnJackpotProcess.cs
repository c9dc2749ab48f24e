namespace Themes.Classic;

/// <summary>The jackpot's dialog shows the three gems that won it; "jackpotNumber" has their pictures.</summary>
public class DudivEdeVedaOnJackpotProcess : OnJackpotProcess
{
    static readonly int[] Mixed = [1, 0, 2];
    static readonly string[] Places = ["SymbolNumber", "SymbolNumber1", "SymbolNumber2"];

    public override string NameOf(int index) => base.NameOf(index == Mixed.Length ? Mixed[0] : index);

    protected override float OnJackpotLit(int index) => 1.2f;

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        for (var i = 0; i < Places.Length && index is >= 0 and <= 3; i++)
        {
            if (dialog.Node.Get<Image>("SettlementPanel/" + Places[i]) is not { } gem) continue;
            (gem.Picture, gem.Node.ActiveSelf) = (jackpotNumber[index < 3 ? index : Mixed[i]], true);
        }
    }
}
