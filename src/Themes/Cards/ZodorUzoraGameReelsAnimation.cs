namespace Themes.Cards;

/// <summary>Before the lines: the ball flies to the card, a booster strikes, and a bingo glows and is paid.</summary>
public sealed class ZodorUzoraGameReelsAnimation : CardReelsAnimation
{
    /// <summary>The symbol that a ball leaves behind.</summary>
    const int Flown = 7;

    /// <summary>How often the glow runs along a full line.</summary>
    const int Waves = 3;

    const float Flight = 0.7f;

    /// <summary>The banners of the two boosters.</summary>
    public Node marksBooster = null!, bonusBooster = null!;

    /// <summary>Lights round the card while a booster works on it, or a line is full.</summary>
    public Node Fx_Line = null!;

    ZodorUzoraMachineData Data => (ZodorUzoraMachineData)machineController.machineData;
    ZodorUzoraBallPanel Panel => ((ZodorUzoraGameMachineController)machineController).zodorUzoraBallPanel;

    public override void PlayPostRunAnimation(OnPostRunProcess process) => Present(steps =>
    {
        // A full card keeps its average until the fresh one is turned up.
        if (!Data.IsBingo) Panel.InitAverageBet();
        if (Data.Called is not { } ball) return;
        InBingoCard(steps, ball);
        if (Data.IsBooster) BingoBooster(steps, Data.GetData().bingoBoosterMaps);
        if (Data.IsBingo) CheckBingoLine(steps);
    }, process.OnGameEnd);

    /// <summary>Turns the fresh card up.</summary>
    public void ClearBingoPanel()
    {
        Sound("refresh");
        card.HideLines();
        card.PlayAnimation("play");
        Panel.UpdateItems();
        Panel.UpdateGameSlider(Data.GetData().bingoTimes);
    }

    // Only the ball that the rules have called flies, however many are in view.
    void InBingoCard(ActionSequence steps, ReelSymbol ball)
    {
        var number = ZodorUzoraMachineData.NumberOf(ball.Info);
        if (Panel.GetItemByValue(number) is not { } item || Panel.IsStared(item)) return;
        steps.Step(0.25f, () => CellOf(ball).PlayAnimation("add"));
        steps.Step(Flight, () =>
        {
            Sound("flyreplace");
            CellOf(ball).StopAnimation();
            CellOf(ball).symbolValue = Flown;
            card.Fly(CellOf(ball).Node, item.Node, ZodorUzoraBallPanel.BallOf(item.mIndex), $"{number}", Flight);
        }, () =>
        {
            Sound("blink");
            Panel.Mark(number);
        });
    }

    void BingoBooster(ActionSequence steps, List<int> numbers)
    {
        var banner = numbers.Count > 0 ? marksBooster : bonusBooster;
        steps.Step(2, () =>
        {
            Fade.Show(banner);
            Sound("bingobooster");
        }, () =>
        {
            Fade.Out(banner);
            Fx_Line.ActiveSelf = true;
            Sound(numbers.Count > 0 ? "boostercardblink" : "cardbonus");
            if (numbers.Count == 0) Panel.InitCardBonus(Data.PlayedCardBonus);
        });
        foreach (var number in numbers)
            if (Panel.GetItemByValue(number) is { } item)
                steps.Step(Flight, () => card.Fly(banner, item.Node, "1f31f@vivid", "", Flight), () =>
                {
                    Sound("blink");
                    Panel.Mark(number);
                });
        steps.Step(0.8f, null, () => Fx_Line.ActiveSelf = false);
    }

    void CheckBingoLine(ActionSequence steps)
    {
        var line = Data.BonusData.AwardLineList;
        steps.Step(0.5f, () => Fx_Line.ActiveSelf = true);
        for (var wave = 0; wave < Waves; wave++)
        {
            foreach (var item in Panel.GetItems(line)) steps.Step(0.1f, () => item.PlayAnimation("glow"));
            steps.Step(0.2f);
        }
        steps.Step(1.6f, () =>
        {
            Sound("blinkbingo");
            card.PlayAnimation("bingo");
        });
        steps.Step(2.5f, () =>
        {
            Sound("CoinCollect");
            Panel.BingoBallWin(Data.BingoWin);
            State.CreditBonus(Data.BingoWin);
            State.addLastWinCoinsToDisplay = true;
        }, () =>
        {
            Panel.BingoBallWin(0);
            Fx_Line.ActiveSelf = false;
        });
        var third = Data.awardProcess.wb;
        steps.Step(1, () => Panel.UpdateGameSlider(third
            ? ZodorUzoraMachineData.BingosForBonus : Data.GetData().bingoTimes));
        if (!third) steps.Step(0.4f, ClearBingoPanel);
    }
}
