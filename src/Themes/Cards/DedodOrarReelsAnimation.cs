/*
 * Plays out on screen what DedodOrarMachineData has already drawn. Before a spin come the intro
 * and the waiting jackpots, before the reels run the multiplier of the free spin, after them the
 * flying balls and called lines, and after the award the multiplied win. Each of these stages ends
 * in process.OnGameEnd, even when it has nothing to show. The card's data is changed from here
 * only on a bet change and at the end of a run, and the cells are refreshed after that.
 */
namespace Themes.Cards;

/// <summary>Flies balls to the card, calls its lines, and plays their cells out one free spin after another.</summary>
public sealed class DedodOrarReelsAnimation : CardReelsAnimation
{
    const float Flight = 0.7f;

    public DedodOrarMultiplierPanel mDedodOrarMultiplierPanel = null!;

    /// <summary>Covers the reels before the first free spin.</summary>
    public Node mFreespinInObj = null!;

    /// <summary>Where won spins fly to.</summary>
    public Node counter = null!;

    public float FreespinInTime = 2.7f;

    /// <summary>The symbols of each reel, as JSON: behind that cover, and when it has gone.</summary>
    public string mW03_3_1 = "[]", mW03_3_3 = "[]";

    DedodOrarMachineData Data => (DedodOrarMachineData)machineController.machineData;
    IEnumerable<DedodOrarBingoItemUI> Items => card.Cells.Cast<DedodOrarBingoItemUI>();

    public override void OnBetChanged()
    {
        // A free spin running or still to come needs the card it was won on, so the bet's card is
        // not changed then. The pattern also turns away a missing controller and one without
        // reels.
        if (machineController is not { Reels.Count: > 0 } || State.IsInFreeSpin || State.leftFreespinTime > 0) return;
        Data.OnBetChanged();
        RefreshBingoUI();
    }

    public void RefreshBingoUI()
    {
        foreach (var item in Items)
        {
            item.mDedodOrarMachineData = Data;
            item.RefreshDedodOrarBingoItemUI();
        }
        card.ShowOneToGo(Data.OneToGo);
    }

    public override void PlayPreSpinAnimation(OnPreSpinProcess process)
    {
        // The cover is shown when the start dialog closes, so its being active marks the first
        // free spin. The intro fades it out and so does not play again.
        if (Data.mBingoIndex_FreespinPreJackpot_List.Count == 0 && !mFreespinInObj.ActiveSelf)
        {
            process.OnGameEnd();
            return;
        }
        Present(steps =>
        {
            if (mFreespinInObj.ActiveSelf) PlayIntro(steps);
            PayJackpots(steps, Data.mBingoIndex_FreespinPreJackpot_List);
        }, process.OnGameEnd);
    }

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        if (State.currentIsFreespin)
        {
            mDedodOrarMultiplierPanel.OnFreespinSpin(Data.awardProcess.m);
            card.Cells[Data.mMultiplierBingoIndex].PlayAnimation("doing");
        }
        process.OnGameEnd();
    }

    public override void PlayPostRunAnimation(OnPostRunProcess process) => Present(steps =>
    {
        if (!Data.CheckGetBingoBall(1)) return;
        steps.Step(CardLines.BlinkTime(Data.mAddBingoIndex_InSingleSpin_List.Select(ball => ball.From)));
        // The step outlasts the flight by 0.1, so the balls have landed before the cells one short
        // of a line are shown anew.
        steps.Step(Flight + 0.1f, FlyBalls, () => card.ShowOneToGo(Data.OneToGo));
        if (Data.mWinLineIndex_BingoBallIndex_Dict.Count > 0) CallLines(steps);
    }, process.OnGameEnd);

    // The win of a free spin is told under the card, and its sum not before the multiplier has hit it.
    public override void PlayWinAwardAnimation()
    {
        if (!State.currentIsFreespin) base.PlayWinAwardAnimation();
    }

    public override void PlayWinCoinsAnimation()
    {
        if (State.currentIsFreespin) MonoFun.SetSceneObject_Active(reelMask, true);
        else base.PlayWinCoinsAnimation();
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process) => Present(steps =>
    {
        if (!State.currentIsFreespin) return;
        steps.Step(0, () => card.Cells[Data.mMultiplierBingoIndex].PlayAnimation("done"));
        // onceSpinWinCoins already holds the multiplier: with 600 and X3 the panel counts to 200
        // and jumps to 600 after 1.8, which leaves 1.2 of the step for the win text.
        if (State.hasWincoins) steps.Step(3,
            () => mDedodOrarMultiplierPanel.DoMove((long)State.onceSpinWinCoins, Data.awardProcess.m, () =>
        {
            Sound("multifall");
            PlayChangeWinTextAnimation();
        }));
        if (!State.exitFreespin) return;
        PayJackpots(steps, Data.LastJackpots());
        // The map ends only after the last jackpot, because the jackpot process looks each cell up
        // on the card and closes unpaid when it finds no jackpot there.
        steps.Step(0, Data.OnBingMapEnd);
    }, process.OnGameEnd);

    public override void OnFreespinStartDialogClose()
    {
        base.OnFreespinStartDialogClose();
        ShowGrid(mW03_3_1);
        Fade.Show(mFreespinInObj);
        foreach (var item in Items) item.CheckPlayDisableAnimation();
    }

    // The new card is there before the next spin can mark it.
    public override void OnFreespinEndDialogClose()
    {
        base.OnFreespinEndDialogClose();
        mDedodOrarMultiplierPanel.OnFreespinClose();
        RefreshBingoUI();
        card.PlayAnimation("play");
    }

    void PlayIntro(ActionSequence steps)
    {
        // At 2.7 the first symbols stay for 1.7, and the last 1 goes to fading the cover over the
        // second ones. FreespinInTime must therefore exceed 1.
        steps.Step(FreespinInTime - 1, () => ShowGrid(mW03_3_1));
        steps.Step(1, () =>
        {
            ShowGrid(mW03_3_3);
            Fade.Out(mFreespinInObj);
        });
    }

    /// <summary>
    /// The text is a list of reels, each a list of symbols: [[1,2],[3,4]] is two reels of two.
    /// Entries that are not lists are left out.
    /// </summary>
    void ShowGrid(string json) => machineController.ChangeSymbols(
        [.. (Json.Parse(json) as List<object?> ?? []).OfType<List<object?>>()
            .Select(reel => reel.ConvertAll(symbol => Utilities.CastValueInt(symbol)))]);

    void FlyBalls()
    {
        Sound("Fly");
        foreach (var (from, cell) in Data.mAddBingoIndex_InSingleSpin_List)
        {
            var item = (DedodOrarBingoItemUI)card.Cells[cell];
            CellOf(from).PlayAnimation("add");
            card.Fly(CellOf(from).Node, item.Node, item.BallPicture, "", Flight, () =>
            {
                Sound("bingoblink");
                item.OnBallArrived();
            });
        }
    }

    void CallLines(ActionSequence steps)
    {
        var lines = Data.mWinLineIndex_BingoBallIndex_Dict;
        foreach (var (line, cells) in lines)
        {
            // Only the new cells are called, with sounds counted from 1 in each line; then the
            // whole line is shown. Four new cells take 4 × 0.6 + 0.6 = 3.
            foreach (var (i, cell) in cells.Index())
                steps.Step(0.6f, () =>
                {
                    Sound($"bingo{i + 1}");
                    card.Cells[cell].PlayAnimation("win");
                });
            steps.Step(0.6f, () => card.ShowLine(Data.mBingoLineList[line]), card.HideLines);
        }
        steps.Step(0.8f, () =>
        {
            card.PlayAnimation("bingo");
            foreach (var cell in lines.Values.SelectMany(cells => cells)) card.Cells[cell].PlayAnimation("play");
        }, () => Sound("allwinbingo"));
        // Only spins added to a run in progress fly to the counter; lines whose new cells are all
        // jackpots add none.
        if (!State.currentIsFreespin || Data.mAddFreespinNum == 0) return;
        steps.Step(0.5f);
        steps.Step(0.9f, () => card.Fly(card.Node, counter, "DaubBall:ruby", $"+{Data.mAddFreespinNum}", 0.9f),
            () => RefreshFreespinTimes());
    }

    void PayJackpots(ActionSequence steps, IEnumerable<int> cells)
    {
        foreach (var cell in cells)
        {
            // Waits until the jackpot process calls done, so that jackpots are shown one at a
            // time.
            steps.StepUntil(done =>
            {
                card.Cells[cell].PlayAnimation("doing");
                ((DedodOrarOnJackpotProcess)machineController.onJackpotProcess!).PlayAnimation(cell, done);
            });
            steps.Step(0.5f, () => card.Cells[cell].PlayAnimation("done"));
        }
    }
}
