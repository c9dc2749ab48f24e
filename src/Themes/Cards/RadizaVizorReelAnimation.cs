namespace Themes.Cards;

/// <summary>
/// Of each grid: balls, turkeys and added spins fly off, the card is multiplied, and its lines blink and pay.
/// </summary>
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

    // Turkeys or added spins of this spin that have not arrived yet.
    int _flying;

    RadizaVizorMachineDataBase Data => (RadizaVizorMachineDataBase)machineController.machineData;
    bool IsGameB => machineController is RadizaVizorFreespinMachineController { isGameB: true };

    List<ReelSymbol> Fliers => Data is RadizaVizorMachineData rules ? rules.turkeyIndex
        : ((RadizaVizorFreespinMachineData)Data).b03SymbolIndex;

    public void CountFlights() => _flying = Fliers.Count;

    // They leave as soon as their reel stands.
    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        foreach (var cell in Fliers.Where(symbol => symbol.Reel == reelIndex).Select(symbol => positionMap[symbol.Row]))
        {
            cell.PlayAnimation("add");
            if (henHouse != null) FlyTurkey(cell.Node);
            else FlySpin(cell.Node);
        }
    }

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
        if (Data.bingoIndex.Count > 0) steps.Step(1, FlyBalls);
        else if (_flying > 0) steps.Step(Flight);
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
        if (SoundsTrigger) AudioEntity.Instance.PlayBonusTriggerEffect();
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

    // The last one to arrive shows the level.
    void FlyTurkey(Node from) => card.Fly(from, henHouse!.Node, "1f983@vivid", "", Flight, () =>
    {
        Sound("coinIn");
        henHouse.PlayAnimation("hit");
        if (--_flying > 0 || Data is not RadizaVizorMachineData rules) return;
        henHouse.RefreshHenHouseState(rules.awardProcess.wb ? RadizaVizorMachineData.TopLevel : rules.HenHouseLevel);
    });

    void FlySpin(Node from) => card.Fly(from, addSpinTimesTrans!, "1f423@vivid", "+1", Flight, () =>
    {
        Sound("freespinAdd");
        // Only the first grid knows how many free spins are left.
        (IsGameB ? partner! : this).RefreshFreespinTimes(--_flying + partner!._flying);
    });

    void FlyBalls()
    {
        foreach (var ball in Data.bingoIndex)
        {
            CellOf(ball).PlayAnimation("add");
            card.Fly(CellOf(ball).Node, card.Cells[ball.Reel].Node, "DaubBall:sapphire",
                CellOf(ball).CoinsText?.Text ?? "", Flight);
        }
        this.After(Flight, () =>
        {
            Sound("bingo_in");
            panel.Refresh(Data, Data.markedCard, marker: false);
            if (Data.bingoIndex.Exists(ball =>
                RadizaVizorCardPanel.IsBig(Data, Data.markedCard[CardLines.Key(ball.Reel)])))
                Sound("B01BigCoins");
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
            foreach (var cell in marked)
                card.Fly(card.Cells[from].Node, cell.Node, RadizaVizorCardPanel.MultiplierPicture(by), "", 0.9f);
        });
        steps.Step(1, () =>
        {
            Sound("B01BigCoins");
            panel.Refresh(Data, Data.paidCard, marker: false);
            foreach (var cell in marked) cell.PlayAnimation("hit");
        });
    }

    void Blink(ActionSequence steps, List<int> line)
    {
        steps.Step(0, () => Sound("bingoEffect"));
        foreach (var cell in line) steps.Step(0.1f, () => card.Cells[cell].PlayAnimation("win"));
        steps.Step(0.5f, () => card.ShowLine(line), card.HideLines);
    }

    void ShowBingo(ActionSequence steps)
    {
        var coins = (long)Math.Round(Data.bingoLineAward * State.currentBetNumber / Data.machineSubConfig.coins);
        foreach (var line in Data.AwardLineList)
        {
            Blink(steps, line);
            Blink(steps, line);
        }
        steps.Step(2, () =>
        {
            Sound("bingoLineWin");
            panel.ShowWin(coins);
            bingoText?.Add(coins, 1.2f);
        }, () => panel.ShowWin(0));
    }
}
