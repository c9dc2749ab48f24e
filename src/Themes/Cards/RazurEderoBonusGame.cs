/*
 * Plays the settling of a bingo whose worth the rules have already fixed. OnEnterGame builds one
 * sequence: show the won cells, fly the multipliers, collect cell by cell, show the total, and
 * only then let the rules clear the card. The steps read the cells' content as they run, so the
 * card has to stay whole until EndBingo near the end. _collected carries the running sum from one
 * collecting step to the next, for coins and jackpots alike.
 */
using Engine.Animation;

namespace Themes.Cards;

/// <summary>
/// Settles a bingo: multiplies the cells of its lines, collects them one by one, and clears the card.
/// </summary>
public sealed class RazurEderoBonusGame : BonusGame
{
    /// <summary>Says what the cell just collected brings.</summary>
    public PlayAnimationMono mRazurEderoBingoBallCoinsWinPanel = null!;

    /// <summary>
    /// One entry for each time a jackpot is paid, copied at the start because the rules' own list
    /// can't be read once EndBingo has changed the card.
    /// </summary>
    List<int> _jackpots = [];

    /// <summary>WIN and the balance have gone up by this, cell by cell.</summary>
    long _collected;

    RazurEderoMachineData Rules => (RazurEderoMachineData)Data;
    RazurEderoReelsAnimation Reels => (RazurEderoReelsAnimation)machineController.reelsAnimation;
    MachineGameState State => machineController.machineGameState;

    public override void PlayWinBonusGameAnimation(GameCallback? callBack)
    {
        callBack?.Invoke();
        this.After(machineController.gameConfigs.TileAnimationDuration, Reels.Stop);
    }

    public override void OnEnterGame() => Reels.Present(steps =>
    {
        (_jackpots, _collected) = ([.. Rules.BonusJackpots], 0);
        var won = Rules.mBingoIndexWinLineCollectList.ConvertAll(Reels.Item);
        steps.Step(1.5f, () =>
        {
            Sounds.PlayEffect("Bingo_win1");
            Reels.card.PlayAnimation("bingo");
            Reels.card.ShowOneToGo([]);
            foreach (var item in Reels.Items) item.PlayAnimation(won.Contains(item) ? "win" : "disable");
        });
        if (Rules.HasMultiplier) Multiply(steps, won);
        // Multiplier cells are left out: they hold no coins of their own and have done their part
        // in Multiply.
        foreach (var item in won.Where(item => !item.Content!.HasMultiplier))
        {
            // A jackpot takes as long as its own show, so the sequence waits for done; coins have
            // a fixed time.
            if (item.Content!.IsJackpot) steps.StepUntil(done => CollectJackpot(item, done));
            else steps.Step(0.5f, () => CollectCoins(item));
        }
        steps.Step(0.5f);
        steps.StepUntil(done => ShowTotal("RazurEderoCoinsWinDialog", done));
        steps.Step(0.6f, () =>
        {
            // In free spins the other cells stay on the card for the next spin; in the base game
            // the whole card is replaced, so all its cells leave.
            foreach (var item in State.currentIsFreespin ? won : Reels.Items) item.PlayAnimation("out");
        });
        steps.Step(0.6f, () =>
        {
            // The rules change the card before the redraw, which would otherwise bring the paid
            // cells back.
            Rules.EndBingo();
            Reels.RefreshBingoUI(State.currentIsFreespin ? "idle" : "in");
        });
    }, OnGameEnd);

    /// <summary>For a button that skips the collecting: shows the bingo's total and ends the game.</summary>
    public void TestExit() => ShowTotal(nameof(BonusCashDialog), OnGameEnd);

    public override void IncreaseCoins()
    {
        base.IncreaseCoins();
        // The cells have been counted into the shown win one by one.
        Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, State.displayWinCoins, 0L, false);
        var run = machineController.freespinGame!.awardInfo;
        // The bingo joins the sum of the run, and a big win is judged by that sum when the free
        // spins end, not by this bingo alone.
        run.v += awardInfo.v;
        if (State.exitFreespin) State.CheckBigWin(run.v);
    }

    protected override IEnumerable<int> CreditedJackpots => _jackpots;

    void ShowTotal(string screen, Action closed) => MachineDialogs.Open(machineController, screen, this, dialog =>
    {
        CountUp(dialog);
        Sounds.PlayEffect("Bingo_Settlement");
        // The base game waits for the player to close the dialog. In free spins the button is
        // hidden and the dialog closes by itself, so that the run goes on.
        if (!State.currentIsFreespin) return;
        dialog.Node.Find("Animation/ContentPanel/BtnAccept")!.ActiveSelf = false;
        MachineDialogs.CloseAfter(dialog, 4.5f);
    }, () => closed());

    void Multiply(ActionSequence steps, List<RazurEderoBingoItemUI> won)
    {
        // The step outlasts the 0.8 s flight a little, so the cells change to their multiplied
        // values after the pictures have landed.
        steps.Step(0.85f, () =>
        {
            Sounds.PlayEffect("multiplier1");
            foreach (var from in won.Where(item => item.Content!.HasMultiplier))
            {
                from.PlayAnimation("doing");
                foreach (var to in Rules.MultipliedBy(from.mIndex).Select(Reels.Item))
                    Reels.card.Fly(from.Node, to.Node, from.BallPicture, $"{from.Content!.Multiplier}x", 0.8f);
            }
        });
        steps.Step(1.05f, () => won.ForEach(item => item.Refresh("win", extra: true)));
    }

    void CollectCoins(RazurEderoBingoItemUI item)
    {
        var credits = item.Content!.GetCoins();
        var win = Data.BonusCoins(credits);
        Sounds.PlayEffect(credits >= RazurEderoBingoItemUI.Big ? "bigball_win" : "smallball_win");
        item.PlayAnimation("coins_collect");
        mRazurEderoBingoBallCoinsWinPanel.Node.Get<Label>("Text")!.Text = "+" + Utilities.ThousandSeparatorNumber(win);
        mRazurEderoBingoBallCoinsWinPanel.PlayAnimation("win");
        // The total is held in a local because the tween goes on calling back while the field
        // belongs to the whole sequence.
        var whole = _collected += win;
        Sounds.PlayRollUp1Effect(0.5f);
        // The first number falls from win to 0 while the second stays at the new total: with a win
        // of 1,000, a quarter of the way gives 750.
        Tween.Run(0f, 1f, 0.45f, part => State.CountAlong((long)(win * (1 - part)), whole), owner: this, end: () =>
        {
            Sounds.StopRollUp1Effect();
            Sounds.PlayRollEnd1Effect();
        });
    }

    void CollectJackpot(RazurEderoBingoItemUI item, Action done)
    {
        Sounds.PlayEffect("bigball_win");
        item.PlayAnimation("jackpot_collect");
        ((RazurEderoOnJackpotProcess)machineController.onJackpotProcess!)
            .PlayAnimation(item.Content!.JackpotIndex, item.Content.TotalMultiplier, _collected, won =>
        {
            // The jackpot's show is given the sum before it and reports what it paid; done must
            // follow, or the sequence stands still.
            _collected += won;
            item.PlayAnimation("done");
            done();
        });
    }
}
