/*
 * Plays a win as one sequence of groups, from the top feature cell down, where a group is the
 * award lines that LineIndexs gives to a cell. Each group draws its lines, counts its coins beside
 * the row, lets the feature cell raise them, sends them to the win text and, for a jackpot, waits
 * for its dialog. A closing step shows the groups together and ends the process.
 * InitQMLineRenderer has to run before any line is drawn, as renderers are looked up by cell and
 * place; the machine controller draws its teases through the same renderers.
 */
using System.Numerics;
using Engine.Animation;

namespace Themes.Progress.ZazevovEredir;

/// <summary>
/// Shows a win group by group from the top: its lines, its coins, and what its feature cell makes of them.
/// </summary>
public sealed class ZazevovEredirReelsAnimation : ReelsAnimation
{
    const int Cells = ZazevovEredirMachineData.Cells;

    /// <summary>From a row's arrow: at its upper edge, where it hides little.</summary>
    static readonly Vector2 CounterOffset = new(-20, 66);

    public Colour unWinFeatureSymbolColor = new(113 / 255f, 118 / 255f, 202 / 255f);

    /// <summary>By feature cell.</summary>
    public List<ZazevovEredirDiamondItem> mDiamonds = [];
    public List<Node> mLighttings = [];

    /// <summary>The counter of a group's win.</summary>
    public Animator mTextAni = null!;
    public IncreaseText mText = null!;

    readonly List<List<QMLineRenderer>> mQMLineRenderers = [];
    readonly List<Routine> _drawings = [];
    readonly ActionSequence mWinAs = new();

    ZazevovEredirMachineData Data => (ZazevovEredirMachineData)machineController.machineData;
    ZazevovEredirRollReelPanel Feature => ((ZazevovEredirMachineController)machineController).mFeatureReels;

    public override void InitQMLineRenderer()
    {
        foreach (var (cell, lines) in ZazevovEredirMachineData.LineIndexs.Index())
        {
            var group = lineParent!.Add($"QMLineRenderer{cell}").Stretch();
            mQMLineRenderers.Add([.. lines.Select(line => group.Add($"{line}").Stretch().Add(new QMLineRenderer()))]);
        }
    }

    public override void OnBetChanged()
    {
        // The bet can change before there is a controller, and both the feature reel and the
        // machine data are reached through it.
        if (machineController == null) return;
        StopLines();
        Feature.OnInitElement();
    }

    public void PlayDiamondAnimation(int cell, string trigger) => mDiamonds[cell].PlayAnimation(trigger);
    public void DisableAllUnAwardSymbol(int cell) => Feature.DisableUnAwardSymbol(cell, unWinFeatureSymbolColor);

    public void DrawPayLine(int lineIndex, int x, int y, bool slow)
    {
        payLineSpeed = slow ? 500 : 2500;
        _drawings.Add(Run(DrawLineCoroutineByLineRenderer(lineIndex, mQMLineRenderers[x][y])));
    }

    public override void StopAllSymbolAnimation()
    {
        Feature.StopAllSymbolAnimation();
        base.StopAllSymbolAnimation();
        ClearLineRenderer();
    }

    public override void EnableAllSymbol()
    {
        base.EnableAllSymbol();
        Feature.EnableAllSymbol();
    }

    public override void StopAnticipationAnimation(int reelIndex)
    {
        base.StopAnticipationAnimation(reelIndex);
        // Only reel 2's anticipation draws tease lines, so they are cleared as it ends, before the
        // win is shown.
        if (reelIndex == 2) StopAllSymbolAnimation();
    }

    // The groups count the win up themselves.
    public override void PlayChangeWinTextAnimation() { }
    public override void PlayBigAnimation() { }
    public override void PlaySmallAnimation() { }

    public override void PlayNormalAwardAnimation()
    {
        base.PlayNormalAwardAnimation();
        // Starts the win text from nothing, since each group adds its own share later.
        SetWinText(0);
    }

    public override void PlayAwardSymbolAnimation()
    {
        ClearLineRenderer();
        PauseAllSymbolAnimation();
        if (awardLines.Count == 0) return;
        // Everything is dimmed first; a feature cell gets its white tint back when
        // PlayAwardAnimation is called for it.
        DisableAllUnAwardSymbol();
        for (var cell = 0; cell < Cells; cell++) DisableAllUnAwardSymbol(cell);
    }

    public override void PlayPostAwardAnimation(OnPostAwardProcess process)
    {
        mWinAs.RemoveAll();
        // Steps play in the order they are added, so counting down from cell 2 shows the top group
        // first. Without awards no group adds a step, and the closing step below still reaches
        // process.OnGameEnd.
        for (var cell = Cells - 1; cell >= 0; cell--) AddAwardLineAnimation(cell);
        mWinAs.Step(0, null, () =>
        {
            mTextAni.Node.ActiveSelf = false;
            if (awardLines.Count == 0) Feature.EnableAllSymbol();
            if (awardLines.Count == 0) Feature.HaveNotAward();
            else SetWinText(State.displayWinCoins);
            State.ShowBooked();
            // Each group's first step wiped the lines of the one before, so they are all drawn
            // again here.
            for (var cell = 0; cell < Cells; cell++) ShowGroup(cell, "light");
            process.OnGameEnd();
        });
        mWinAs.Play();
    }

    /// <summary>
    /// Stops the sequence with its node, so that no later step touches nodes that are gone.
    /// </summary>
    protected override void Gone() => mWinAs.Kill();

    void AddAwardLineAnimation(int cell)
    {
        if (LinesOf(cell) is not [_, ..] lines) return;
        var (symbol, jackpots) = (Data.GetSymbolInStrip(cell), Get<ZazevovEredirOnJackpotProcess>()!);
        // The lines' values already include the multiplier, so the counter starts from coins /
        // times: 90 coins at times 3 show as 30, then grow to 90. Math.Max keeps the divisor at 1
        // or more, also for a blank cell, whose symbol is null.
        var (coins, times) = (lines.Sum(line => line.v), Math.Max(1, symbol?.Mutipler ?? 1));
        var jackpot = symbol is { isJackpot: true } ? symbol.jackpotIndex : -1;
        // A jackpot's own win comes on top of its lines, so the counter grows for it even when the
        // multiplier is 1.
        var (whole, grows) = (coins + (jackpot < 0 ? 0 : jackpots.WinOf(jackpot)), times > 1 || jackpot >= 0);
        mWinAs.Step(1, () =>
        {
            StopAllSymbolAnimation();
            ShowGroup(cell, "in");
            Shows.Sound("ShowWinText");
            mTextAni.Node.LocalPosition = mDiamonds[cell].Node.LocalPosition + CounterOffset;
            mTextAni.Node.Replay();
            mText.SetTo(coins / times, 0);
        });
        // The longer step leaves room for the count of 1.3; a group that doesn't grow just holds
        // its figure for 1.1.
        mWinAs.Step(grows ? 3 : 1.1f, () =>
        {
            if (!grows) return;
            Feature.PlayAwardAnimation(cell, "add");
            mLighttings[cell].Replay();
            mTextAni.Trigger("win");
            mText.SetTo(whole, 1.3f);
            Shows.Sound("AddCoins");
        });
        mWinAs.Step(1.05f, () =>
        {
            Stage.Bus.Send(SlotControllerConstants.AddWinText, 1f, whole, true);
            // Leaves this group out of what is still to come: with 500 coming and 200 here it
            // passes 300, and never less than 0.
            State.ShowBooked(Math.Max(0, ComingCoins.Current.ComingWin - whole));
        });
        // The sequence stays here until the jackpot calls done, so the next group can't start
        // under the dialog.
        if (jackpot >= 0) mWinAs.StepUntil(done => jackpots.PlayAnimation(jackpot, done));
    }

    void ShowGroup(int cell, string diamond)
    {
        foreach (var (place, line) in LinesOf(cell).Index())
        {
            line.PlayAwardAnimation();
            DrawPayLine(line.LineIndex, cell, place, slow: false);
            // Lines beside a blank cell are still drawn, but there is nothing in the cell or its
            // lamp to play.
            if (!Data.IsNotBlankSymbolInStrip(cell)) continue;
            Feature.PlayAwardAnimation(cell, "win");
            PlayDiamondAnimation(cell, diamond);
        }
    }

    void ClearLineRenderer()
    {
        // The routines stop before the points are emptied, or one still running could draw its
        // line again.
        _drawings.ForEach(drawing => drawing.Stop());
        _drawings.Clear();
        foreach (var line in mQMLineRenderers.SelectMany(group => group)) line.SetPoints([]);
        mDiamonds.ForEach(diamond => diamond.PlayAnimation("idle"));
    }

    List<AwardLineElement> LinesOf(int cell) =>
        awardLines.FindAll(line => ZazevovEredirMachineData.GetLineIndex(line.LineIndex) == cell);

    void SetWinText(long coins) => Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, coins, 0L, false);
}
