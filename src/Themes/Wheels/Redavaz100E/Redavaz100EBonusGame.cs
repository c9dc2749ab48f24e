/*
 * Plays out on a board a bonus whose shots and prizes are already fixed in the bonus data. TranIn
 * gathers the targets and wires the button, OnEnterGame fills the targets and queues a light show,
 * and DoPlay queues the shots end to end with the cash dialog last. DoPlay does not wait for
 * anything: it fills one action queue that runs its steps in order, so the code inside a step runs
 * later than the code around it. The ball's path is for show and has no say in the win.
 */
using Engine.Animation;

namespace Themes.Wheels.Redavaz100E;

/// <summary>
/// The pinball board. One press plays all shots: up the lane, over five bumpers, into the drawn target.
/// </summary>
public class Redavaz100EBonusGame : CameraMoveBonusGame
{
    const int PathLength = 5, Starts = 3;
    const float LaneStep = 0.03f, Bounce = 1 / 6f;

    public float inStepDuration = 1 / 15f;

    [Child("Board/Lane")] Node lane = null!;
    [Child("Board/Arc")] Node arc = null!;
    [Child("Board/Bumpers")] Node bumpers = null!;
    [Child("Board/Ball")] Node ball = null!;
    [Child("Shots")] Redavaz100EBonusShotPanel mRedavaz100EBonusShotPanel = null!;
    [Child("Total")] Redavaz100EBonusWinPanel mRedavaz100EBonusWinPanel = null!;
    [Child("BtnPlay")] AntiRepeatHitButton play = null!;

    readonly ActionSequence mAnimationAction = new();
    List<Redavaz100EBonusItemUI> _targets = [];
    Motion? _unattended, _flight;

    List<int> Shots => ((Redavaz100EBonusData)GetBonusGameData()!).mIndexList;
    IEnumerable<Redavaz100EBonusItemUI> Upper => _targets.Where(static target => !target.IsDownBallItem);

    public override void OnGameDestroy() => mAnimationAction.RemoveAll();

    public override void TranIn()
    {
        base.TranIn();
        _targets = Node.GetAllBelow<Redavaz100EBonusItemUI>();
        // Stays off during the light show; the step that ends the show calls ResetButtonStatus.
        play.SetButtonInteractable(false);
        play.AddListener(DoPlay);
    }

    public override void OnEnterGame()
    {
        foreach (var target in _targets) target.OnEnterBonusGame(Data);
        mRedavaz100EBonusWinPanel.OnEnterBonusGame();
        mRedavaz100EBonusShotPanel.RefreshText(Redavaz100EBonusData.Shots);
        MoveUp();
        mAnimationAction.RemoveAll();
        mAnimationAction.Step(2);
        BonusItemInAniSequence();
        BonusItemInAniSequence();
        mAnimationAction.Step(0, () =>
        {
            foreach (var target in _targets) target.OnEnterBonusGameEnd();
            play.ResetButtonStatus();
            // Left alone, the board goes through the button just as a press would. DoPlay kills
            // this wait, so a late timeout cannot queue the shots a second time.
            _unattended = WhenUnattended(() => play.OnButtonClick(DoPlay));
        });
        mAnimationAction.Play();
    }

    /// <summary>Five bumpers, each beside the one before, from one of the top row to the nearest to a target.</summary>
    public List<Redavaz100EBonusBallUI> TestCreatePinballPath(Node target)
    {
        var all = bumpers.GetAllBelow<Redavaz100EBonusBallUI>();
        var end = all.MinBy(bumper => (bumper.Node.WorldPosition - target.WorldPosition).Length());
        // Next(3) gives 0, 1 or 2, so the start is one of the first three bumpers in the list,
        // which must hold at least three.
        List<Redavaz100EBonusBallUI> start = [all[Stage.Random.Next(Starts)]];
        // If no chain of five from this start ends at the right bumper, the path is the start
        // alone, and the ball rolls from there straight to the target.
        return Extend(start) ?? start;

        // A depth-first search: a shorter path tries the neighbours of its last bumper in random
        // order, and a path of five counts only if it stops at the end bumper. Select is lazy, so
        // the search stops at the first chain that fits. Each try gets a new list, so a dead end
        // leaves nothing behind in the path it came from.
        List<Redavaz100EBonusBallUI>? Extend(List<Redavaz100EBonusBallUI> path) => path.Count < PathLength
            ? path[^1].GetRandomSortList().Select(next => Extend([.. path, next]))
                .FirstOrDefault(found => found != null)
            : path[^1] == end ? path : null;
    }

    // A light runs along the pockets, while four or five targets flicker.
    void BonusItemInAniSequence()
    {
        foreach (var pocket in _targets.Except(Upper))
            mAnimationAction.Step(inStepDuration, () =>
            {
                // ToList fixes the draw for this step. Without it each Contains below would
                // shuffle again, and the targets would be judged by different draws.
                var lit =
                    Upper.OrderBy(_ => Stage.Random.Next()).Take(4 + Stage.Random.Next(2)).Append(pocket).ToList();
                foreach (var target in _targets) target.PlayAnimation(lit.Contains(target) ? "shine" : "dark");
            });
    }

    void DoPlay()
    {
        play.SetButtonInteractable(false);
        _unattended?.Kill();
        mAnimationAction.RemoveAll();
        foreach (var index in Shots.Where(index => index < _targets.Count)) TestCreateRoundAnimation(_targets[index]);
        mAnimationAction.Step(0, null, TestExit);
        mAnimationAction.Play();
    }

    /// <summary>
    /// Queues one shot. The path and the jackpot flag are read at once, so OnEnterGame must have
    /// filled the targets before; the coins are read when the steps run.
    /// </summary>
    void TestCreateRoundAnimation(Redavaz100EBonusItemUI hit)
    {
        mAnimationAction.Step(0.27f, () =>
        {
            Sounds.PlayEffect("shot");
            mRedavaz100EBonusShotPanel.OnBonusRoundStart();
            foreach (var target in Upper) target.PlayAnimation("bright");
            (ball.WorldPosition, ball.ActiveSelf) = (lane.Children[0].WorldPosition, true);
        });
        foreach (var light in lane.GetAllBelow<Redavaz100EBonusBallUI>())
            Roll(light.Node, LaneStep, () => light.PlayAnimation("step"));
        foreach (var light in arc.GetAllBelow<Redavaz100EBonusBallUI>().Concat(TestCreatePinballPath(hit.Node)))
            Roll(light.Node, Bounce, () =>
            {
                light.PlayAnimation("on");
                Sounds.PlayEffect("ball");
            });
        Roll(hit.Node, Bounce, () => ball.ActiveSelf = false);
        mAnimationAction.Step(1, () =>
        {
            foreach (var target in Upper) target.PlayAnimation("dark");
            hit.OnWin();
        }, () => hit.PlayAnimation("on"));
        // Holds the queue until the celebration calls done, so the coins join the total after it.
        if (hit.IsJackpotBall) mAnimationAction.StepUntil(done => this.ShowJackpot(0, hit.mWinCoins, () => done()));
        mAnimationAction.Step(1.5f, () =>
        {
            Sounds.PlayEffect("bonus_win");
            mRedavaz100EBonusWinPanel.AddBalanceNumber(hit.mWinCoins);
        });
    }

    /// <summary>
    /// The starting point is read when the step begins, not when it is queued, so each roll sets
    /// out from where the ball is by then. The previous flight is killed first, or two tweens could
    /// pull the ball at the same time. At way 0.5 the ball is halfway to its goal.
    /// </summary>
    void Roll(Node to, float seconds, Action arrived) => mAnimationAction.Step(seconds, () =>
    {
        var from = ball.WorldPosition;
        _flight?.Kill();
        _flight = Tween.Run(0f, 1f, seconds, way => ball.WorldPosition = from + (to.WorldPosition - from) * way,
            ActionCurve.Linear, owner: this);
    }, arrived);

    void TestExit() => MachineDialogs.Open(machineController, nameof(BonusCashDialog), this, dialog =>
    {
        CountUp(dialog);
        dialog.SetLine($"IN {Shots.Count} SHOTS");
    }, OnGameEnd);
}
