namespace Themes.Cards;

/// <summary>Stars to pick in the sky above: each lights one of a jackpot's row, and the first full row is won.</summary>
public sealed class ZodorUzoraBonusGame : JackpotPickGame
{
    /// <summary>By jackpot: a plate with its stars.</summary>
    [Child("Rows")] Node rows = null!;

    public override void PlayWinBonusGameAnimation(GameCallback? callBack) => base.PlayWinBonusGameAnimation(() =>
        MachineDialogs.Open(machineController, "BingoGameStarDialog", this, _ => Sounds.PlayEffect("zodoruzorain"), callBack));

    public override void OnEnterGame()
    {
        foreach (var star in rows.GetAllBelow<Lamp>()) star.Lit = false;
        foreach (var row in rows.Children) MonoFun.FindAnimatorSetTrigger(row, "Plate", "idle");
        base.OnEnterGame();
    }

    public override void OnGameEnd()
    {
        ((ZodorUzoraGameReelsAnimation)machineController.reelsAnimation).ClearBingoPanel();
        base.OnGameEnd();
    }

    protected override void OnPicked(PickItem item, int index, Action next)
    {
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
}
