namespace Themes.Cards;

/// <summary>
/// Stars to pick in the sky above: each lights one of a jackpot's row, and the first full row is won.
/// </summary>
public sealed class ZodorUzoraBonusGame : JackpotBonusGame
{
    const int Twinkling = 4;

    /// <summary>By jackpot: a plate with its stars.</summary>
    [Child("Rows")] Node rows = null!;

    /// <summary>Asks for the first pick.</summary>
    [Child("Banner")] PlayAnimatorMono banner = null!;

    // For the eye alone: the machine's chance is not touched.
    readonly Random _random = new(0);

    public override void OnGameAwake() => Listen(BingoGameEndDialog.OnBingoGameEndMsg, Clear);

    public override void PlayWinBonusGameAnimation(GameCallback? callBack) => base.PlayWinBonusGameAnimation(() =>
        MachineDialogs.Open(machineController, "BingoGameStarDialog", this, _ => Sounds.PlayEffect("zodoruzorain"),
            callBack));

    public override void OnEnterGame()
    {
        base.OnEnterGame();
        banner.PlayAnimation("in");
        SetStarItemIdel();
    }

    public override void OnGameEnd()
    {
        ((ZodorUzoraGameReelsAnimation)machineController.reelsAnimation).ClearBingoPanel();
        base.OnGameEnd();
    }

    protected override void OnPicked(PickItem item, int index, Action next)
    {
        if (index == 0) banner.PlayAnimation("out");
        var row = rows.Children[Award.vs[index]];
        this.After(0.5, () =>
        {
            row.GetAllBelow<Lamp>().Find(star => !star.Lit)?.Lit = true;
            var last = index == Award.vs.Count - 1;
            Sounds.PlayEffect(last ? "boostercardblink" : "bonusStarLiang");
            if (last) MonoFun.FindAnimatorSetTrigger(row, "Plate", "win");
        });
        base.OnPicked(item, index, next);
    }

    protected override void OnAllPicked() => MachineDialogs.Open(machineController, nameof(BingoGameEndDialog), this,
        opened =>
    {
        var dialog = (BingoGameEndDialog)opened;
        dialog.SetText(WinCoins);
        dialog.SetJackpotImage(Award.j);
    }, OnGameEnd);

    // Until the first pick, other stars twinkle each second.
    void SetStarItemIdel()
    {
        if (Picked.Count > 0) return;
        var stars = Items.ToArray();
        _random.Shuffle(stars);
        foreach (var star in stars.Take(Twinkling)) star.PlayAnimation("twinkle");
        this.After(1, SetStarItemIdel);
    }

    void Clear()
    {
        foreach (var item in Items) item.Close();
        foreach (var star in rows.GetAllBelow<Lamp>()) star.Lit = false;
        foreach (var row in rows.Children) MonoFun.FindAnimatorSetTrigger(row, "Plate", "idle");
    }
}
