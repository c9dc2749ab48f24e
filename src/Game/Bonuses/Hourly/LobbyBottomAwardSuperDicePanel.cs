namespace Game.Bonuses.Hourly;

/// <summary>Super coins times the number of a die; the booth shows the most that it can bring.</summary>
public sealed class LobbyBottomAwardSuperDicePanel : LobbyBottomAwardSuperRewardPanel
{
    const int Best = 100;

    protected override long Amount(float factor) => Best * base.Amount(factor);

    protected override void Collect(Node button)
    {
        if (BonusViews.Table<int>("SuperDiceWeight", "Data") is not { } numbers) return;
        PrizeDraw.Make(nameof(SuperDiceDialog), () => numbers.CreateResult(1));
        BonusViews.Open<SuperDiceDialog>(dialog => dialog.OnPlayDice(numbers.results[0]));
    }
}
