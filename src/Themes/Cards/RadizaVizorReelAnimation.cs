namespace Themes.Cards;

/// <summary>Of each grid: balls, turkeys and added spins fly off, the card is multiplied, and its lines blink and pay.</summary>
public sealed class RadizaVizorReelAnimation : CardReelsAnimation
{
    const float Flight = 0.55f;

    public RadizaVizorCardPanel panel = null!;

    /// <summary>Of the base grid alone.</summary>
    public RadizaVizorHenHouse? henHouse;

    /// <summary>In the bonus: the other grid, where added spins fly to, and the sum of both grids' bingos.</summary>
    public RadizaVizorReelAnimation? partner;

    public Node? addSpinTimesTrans;
    public IncreaseText? bingoText;

    Action? _waiting;

    RadizaVizorMachineDataBase Data => (RadizaVizorMachineDataBase)machineController.machineData;
    bool IsGameB => machineController is RadizaVizorFreespinMachineController { isGameB: true };

    public override void OnBetChanged()
    {
        if (henHouse != null && machineController is { Reels.Count: > 0 }) Refresh();
    }

    public void Refresh()
    {
        panel.Refresh(Data, Data.Card);
        if (Data is RadizaVizorMachineData rules) henHouse?.RefreshHenHouseState(rules.HenHouseLevel);
    }

    public override void PlayPostRunAnimation(OnPostRunProcess process) => Present(steps =>
    {
        if (Data is RadizaVizorMachineData { turkeyIndex.Count: > 0 } rules) steps.Step(Flight + 0.1f, () => FlyTurkeys(rules));
        if (Data is RadizaVizorFreespinMachineData { b03SymbolIndex.Count: > 0 } free) steps.Step(0.8f, () => FlySpins(free));
        if (Data.bingoIndex.Count > 0) steps.Step(1, FlyBalls);
        if (Data is RadizaVizorFreespinMachineData { Multiplied: var (by, cell) }) Multiply(steps, by, cell);
        if (Data.AwardLineList.Count > 0) ShowBingo(steps);
        steps.Step(0, () => panel.Refresh(Data, Data.Card));
    }, () => Finish(process.OnGameEnd));

    // The first grid presents the win of both.
    public override void PlayNormalAwardAnimation()
    {
        if (!IsGameB) base.PlayNormalAwardAnimation();
    }

    // Its pays count symbols anywhere; they are shown one after another, as lines are.
    public override void PlayAwardSymbolAnimation()
    {
        if (awardLines.Count == 0) return;
        PauseAllSymbolAnimation();
        PlaySymbolAnimationByLine();
        DisableAllUnAwardSymbol();
    }

    public override void PlayMissionAnimation(GameCallback? callBack)
    {
        if (IsGameB) callBack?.Invoke();
        else base.PlayMissionAnimation(callBack);
    }

    // Neither grid of the bonus goes on before the other is done.
    void Finish(Action end)
    {
        if (partner is { _waiting: null })
        {
            _waiting = end;
            return;
        }
        var other = partner?._waiting;
        partner?._waiting = null;
        other?.Invoke();
        end();
    }

    void FlyTurkeys(RadizaVizorMachineData rules)
    {
        foreach (var turkey in rules.turkeyIndex) card.Fly(CellOf(turkey).Node, henHouse!.Node, "1f983@vivid", "", Flight);
        this.After(Flight, () =>
        {
            Sound("coinIn");
            henHouse!.PlayAnimation("hit");
            henHouse.RefreshHenHouseState(rules.awardProcess.wb ? RadizaVizorMachineData.TopLevel : rules.HenHouseLevel);
        });
    }

    void FlySpins(RadizaVizorFreespinMachineData rules)
    {
        foreach (var symbol in rules.b03SymbolIndex) card.Fly(CellOf(symbol).Node, addSpinTimesTrans!, "1f423@vivid", "+1", 0.7f);
        this.After(0.7, () =>
        {
            Sound("freespinAdd");
            SlotController.Current?.machineGameState?.RefreshFreespinTimes();
        });
    }

    void FlyBalls()
    {
        foreach (var ball in Data.bingoIndex)
        {
            CellOf(ball).PlayAnimation("add");
            card.Fly(CellOf(ball).Node, card.Cells[ball.Reel].Node, "DaubBall:sapphire", CellOf(ball).CoinsText?.Text ?? "", Flight);
        }
        this.After(Flight, () =>
        {
            Sound("bingo_in");
            panel.Refresh(Data, Data.markedCard, marker: false);
            card.PlayAnimation("play1");
            foreach (var ball in Data.bingoIndex) card.Cells[ball.Reel].PlayAnimation("add");
        });
    }

    void Multiply(ActionSequence steps, int by, int from)
    {
        var marked = Data.paidCard.Keys.Select(cell => card.Cells[CardLines.Cell(cell)]).ToList();
        steps.Step(0.9f, () =>
        {
            Sound("Multiplier");
            foreach (var cell in marked) card.Fly(card.Cells[from].Node, cell.Node, RadizaVizorCardPanel.MultiplierPicture(by), "", 0.9f);
        });
        steps.Step(1, () =>
        {
            Sound("B01BigCoins");
            panel.Refresh(Data, Data.paidCard, marker: false);
            foreach (var cell in marked) cell.PlayAnimation("hit");
        });
    }

    void ShowBingo(ActionSequence steps)
    {
        var coins = (long)(Data.bingoLineAward * State.currentBetNumber / Data.machineSubConfig.coins);
        foreach (var line in Data.AwardLineList)
        {
            foreach (var cell in line) steps.Step(0.1f, () => card.Cells[cell].PlayAnimation("win"));
            steps.Step(1, () =>
            {
                Sound("bingoEffect");
                card.ShowLine(line);
            }, card.HideLines);
        }
        steps.Step(2, () =>
        {
            Sound("bingoLineWin");
            panel.ShowWin(coins);
            bingoText?.Add(coins, 1.2f);
        }, () => panel.ShowWin(0));
    }
}
