/*
 * Turns what the machine data has worked out into timed steps: balls flying to the card after a
 * spin, symbols flying to the lights before free spins, and symbols flying to the counter when
 * spins are added. Each of these hands Present one function that queues steps and one that carries
 * the game on, so a return inside the first only leaves out further steps. The data is queried
 * before the steps that depend on it are queued, and the card is redrawn as flights land.
 */
namespace Themes.Cards;

/// <summary>Flies balls to the card, and free-spin symbols to the lights or to the counter.</summary>
public sealed class RazurEderoReelsAnimation : CardReelsAnimation
{
    /// <summary>
    /// Serves as both the flight time and the length of its step, so the hit comes as the balls
    /// arrive.
    /// </summary>
    public float mBingoBallFlyDuration = 0.8f;
    public RazurEderoFreespinSpinTypePanel mRazurEderoFreespinSpinTypePanel = null!;

    /// <summary>Where added spins fly to.</summary>
    public Node counter = null!;

    public IEnumerable<RazurEderoBingoItemUI> Items => card.Cells.Cast<RazurEderoBingoItemUI>();

    RazurEderoMachineData Data => (RazurEderoMachineData)machineController.machineData;

    public RazurEderoBingoItemUI Item(int cell) => (RazurEderoBingoItemUI)card.Cells[cell];

    public override void OnInit() => OnBetChanged();

    public override void OnBetChanged()
    {
        // Data is reached through the controller, so without one there is nothing to refresh.
        if (machineController == null) return;
        Data.OnBetChanged();
        RefreshBingoUI("idle");
        RefreshLocks();
    }

    public override void RefreshLocks() => mRazurEderoFreespinSpinTypePanel.RefreshUI(Data);

    public void RefreshBingoUI(string trigger)
    {
        foreach (var item in Items)
        {
            item.mRazurEderoMachineData = Data;
            item.Refresh(trigger);
        }
        RefreshOneToGo();
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process) => Present(steps =>
    {
        if (!Data.CheckGetBingoBall(1)) return;
        steps.Step(CardLines.BlinkTime(Data.mNewBalls.Select(ball => ball.From)));
        // Only the first cell of a ball is hit here; the others wait for Spread. Cells of 7, 6 and
        // 8 would hit 7 now, then 6 and 8 half a second later, and only in super free spins.
        steps.Step(mBingoBallFlyDuration, FlyBalls, () => Hit(Data.mNewBalls.Select(ball => ball.Cells[0])));
        if (RazurEderoMachineData.IsInSuperFreespin)
            steps.Step(0.5f, Spread, () => Hit(Data.mNewBalls.SelectMany(ball => ball.Cells.Skip(1))));
        steps.Step(0.4f, null, RefreshOneToGo);
        if (Data.mWinLineLeftOneIndexList.Count == 0) return;
        steps.Step(0.6f, () => Data.mWinLineLeftOneIndexList.ForEach(line => card.ShowLine(Data.mBingoLineList[line])),
            card.HideLines);
    }, process.OnGameEnd);

    /// <summary>Before the start dialog: one more light, and with the fifth the change to super free spins.</summary>
    public void PlayFreespinStart(Action callback) => Present(steps =>
    {
        var lights = mRazurEderoFreespinSpinTypePanel;
        Data.CheckFreespinStart();
        // Light takes the counter less one, so a counter of 5 sends the symbols to Light(4).
        if (Data.IsUnlockSuperFreespin())
            steps.Step(1.25f, () => FlySymbols("F01_Fly", lights.Light(Data.mFreespinCounter - 1),
                () => lights.OnHit(Data)));
        // Or the symbols that won the spins would vanish behind the dialog as soon as they have landed.
        else steps.Step(1);
        if (!RazurEderoMachineData.IsInSuperFreespin) return;
        steps.Step(1.5f, lights.OnSuperFreespinTrigger, () =>
        {
            // The bet changes first, because the next line reads currentBetNumber to play at it.
            Data.ChangeBetForSuperFreespin();
            machineController.PlayAt(State.currentBetNumber);
        });
    }, () =>
    {
        Sound(RazurEderoMachineData.IsInSuperFreespin ? "superfreespin_dialog" : "Freespin_dialog");
        callback();
    });

    public void PlayFreespinAdd(Action callback) => Present(steps =>
    {
        steps.Step(1, () =>
        {
            Sound("Freespin_F01");
            Stop();
            foreach (var symbol in Data.mFreespinAddSymbolIndexList)
                CellOf(symbol).PlayAnimation(AnimationState.WinHighCoins);
        }, StopAllSymbolAnimation);
        // The symbols land after 0.9 seconds, within this step of 1, so the count is refreshed
        // before the game goes on.
        steps.Step(1, () => FlySymbols("Fly", counter, () =>
        {
            Sound("F01_Add");
            RefreshFreespinTimes();
        }, "+1"));
    }, callback);

    public override void OnFreespinEnd()
    {
        // The controller sets the bet again only when the data returns true.
        if (Data.OnFreespinEnd()) SlotController.Current?.SetCurrentBetNumber();
    }

    protected override bool SoundsTrigger => base.SoundsTrigger && !State.currentIsFreespin;

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last)
    {
        if (Data.itemManager.HasTag(last.symbolValue, ItemManager.IS_FREESPIN))
            AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex, "SmartEffectF01");
        else base.PlaySmartSound(reelIndex, result, last);
    }

    void RefreshOneToGo()
    {
        var waiting = Data.OneToGo();
        // TryGetValue runs before rich is passed on, so a cell that is not waiting gets false and
        // the default value.
        foreach (var item in Items) item.ShowOneToGo(waiting.TryGetValue(item.mIndex, out var rich), rich);
    }

    void FlyBalls()
    {
        Sound("B01_Fly_0");
        foreach (var (from, cells) in Data.mNewBalls)
            card.Fly(CellOf(from).Node, Item(cells[0]).Node, Item(cells[0]).BallPicture, WordsOf(from),
                mBingoBallFlyDuration);
    }

    /// <summary>
    /// A multiplier of 3 gives "3x"; one of 1 or less falls back to the coins written on the
    /// symbol, or to nothing without a label.
    /// </summary>
    string WordsOf(ReelSymbol ball) =>
        new RazurEderoMachineData.BingoSymbolData(ball.Info).Multiplier is > 1 and var times
        ? $"{times}x" : CellOf(ball).CoinsText?.Text ?? "";

    void Spread()
    {
        Sound("Bingo_Diffuse");
        foreach (var (from, cells) in Data.mNewBalls)
        {
            Item(cells[0]).PlayAnimation("diffuse");
            foreach (var near in cells.Skip(1).Select(Item))
                card.Fly(Item(cells[0]).Node, near.Node, near.BallPicture, WordsOf(from), 0.5f);
        }
    }

    void Hit(IEnumerable<int> cells)
    {
        Sound("bingoblink");
        Sound("small_hit");
        foreach (var cell in cells) Item(cell).Refresh("hit");
    }

    /// <summary>
    /// Calls landed once for the whole group, not per symbol, so the steps that use this must last
    /// longer than 0.9 seconds.
    /// </summary>
    void FlySymbols(string sound, Node to, Action landed, string words = "")
    {
        Sound(sound);
        foreach (var symbol in Data.mFreespinAddSymbolIndexList)
            card.Fly(CellOf(symbol).Node, to, "1f41a@vivid", words, 0.9f);
        this.After(0.9, landed);
    }
}
