/*
 * Plays back the moves that the machine data has already worked out, as one sequence of timed
 * steps. PlayPostRunAnimation queues the first moves, then the tries to drift on, and a closing
 * step that sets the final grid and ends the process. Shakes and slides both work by replacing the
 * current state of a reel, so their steps must follow one another. The lamps are worked out anew
 * from the middle row after each slide step.
 */
namespace Themes.Progress.RivarodIduzad;

/// <summary>Plays the moves back: the first of each reel, then every try to drift on, with its arrow.</summary>
public sealed class RivarodIduzadReelsAnimation : ReelsAnimation
{
    /// <summary>Heights of the whole column a second.</summary>
    const float SlideSpeed = 0.25f;

    /// <summary>That of the wild 5 first.</summary>
    public List<string> arrowSprites = [];

    /// <summary>The usual one, and that of all reels moving.</summary>
    public List<Node> BgMaskObjs = [];

    /// <summary>By wild: lit while it stands on the line.</summary>
    public List<Lamp> depthLamps = [];

    public float firstMoveInterval = 1, amplitudeCoefficient = 1, coefficient = 10, offset = 0.02f;

    RivarodIduzadMachineData Data => (RivarodIduzadMachineData)machineController.machineData;

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        postRunAnimationAction.RemoveAll();
        if (Data.CustomFeature()) PlayFirstReelsMove();
        // MovesList is filled only if the line pays after the first moves, so an empty list means
        // there is no drift to play.
        if (Data.MovesList.Count > 0) PlayMoves();
        postRunAnimationAction.Step(0, null, () =>
        {
            if (Data.AllMove) AudioManager.Instance.StopEffectAudio("bonus_bgm");
            PlayReelsGlowAnimation(-1, isClose: true);
            SetMaskBg(false);
            // The cells take the last recorded grid, whatever the slides have left showing.
            // LightLamps reads the cells and so has to come after this.
            machineController.ChangeSymbols(Data.awardProcess.getLastDisplaySymbols());
            LightLamps();
            process.OnGameEnd();
        });
        postRunAnimationAction.Play();
    }

    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        // A reel without an entry reads as 0 and does not blink.
        if (Data.FirstMoves.ElementAtOrDefault(reelIndex) != 0) Effect($"Blink{reelIndex + 1}").Replay();
    }

    public override void CheckSetReelsRunRespin() => depthLamps.ForEach(lamp => lamp.Lit = false);

    public void SetMaskBg(bool isAllMoves)
    {
        // Compares (i == 1) with isAllMoves: true shows only mask 1, false shows the others and
        // hides it.
        foreach (var (i, mask) in BgMaskObjs.Index()) Fade.Switch(mask, i == 1 == isAllMoves);
    }

    /// <summary>
    /// Glows are numbered from 1, so the last reel, index 2, is 3 here; -1 stands for the
    /// background glow.
    /// </summary>
    public void PlayReelsGlowAnimation(int index, bool isClose) =>
        Fade.Switch(Effect(index == -1 ? "GlowBg" : $"Glow{index}"), !isClose);

    void PlayFirstReelsMove()
    {
        postRunAnimationAction.Step(0.5f, Data.awardProcess.AddProcess);
        if (Data.AllMove)
            postRunAnimationAction.Step(2.1f, () =>
            {
                SetMaskBg(true);
                PlayReelsGlowAnimation(-1, isClose: false);
                Shows.Sound("bonus_bgm");
                // The shake is given 2 of the step's 2.1, so it is over before the first slide
                // takes the same reel's state.
                for (var reel = 0; reel < Data.FirstMoves.Count; reel++) ShakeReelMove(reel, true, false, 0, 2, null);
            });
        // A reel that stays gets no step, so the others follow without a gap. The -1 only picks
        // the sliding sound.
        foreach (var (reel, move) in Data.FirstMoves.Index())
            if (move != 0) postRunAnimationAction.Step(firstMoveInterval, () => ReelMoves(reel, move, -1), LightLamps);
    }

    void PlayMoves()
    {
        postRunAnimationAction.Step(0, Data.awardProcess.AddProcess);
        foreach (var (reel, wilds) in Data.MoveSymbolsDict)
        {
            // The number of tries is there for each reel in MoveSymbolsDict, because the data adds
            // a reel to that dictionary only when it goes on to count them. A reel that cannot try
            // has just its direction in MovesInfos.
            var (direction, tries) = (Data.MovesInfos[reel][0], Data.MovesInfos[reel][1]);
            foreach (var (step, wild) in wilds.Take(tries).Index())
            {
                // A try moves the reel only while its step is below the distance drifted. If wild
                // 5 succeeds and the wild 4 after it fails, the distance is 1 and the tries are 2:
                // step 0 shakes and slides, step 1 shakes and stays.
                var (time, moves) = (wild <= 3 ? 4 : 2, step < Math.Abs(Data.MovesList[reel]));
                postRunAnimationAction.Step(time + 0.5f, () =>
                {
                    var arrow = Effect($"Arrow{reel + 1}")!;
                    // Wild 5 takes sprite 0, wild 4 sprite 1 and wild 3 sprite 2; lower wilds are
                    // held to the last sprite of the list.
                    MonoFun.FindImageAndSetTexture(arrow, "Image",
                        arrowSprites[Math.Min(5 - wild, arrowSprites.Count - 1)]);
                    Shows.Sound($"shengji{6 - wild}_n");
                    MonoFun.FindAnimatorSetTrigger(arrow, "", direction < 0 ? "up" : "down");
                    ShakeReelMove(reel, tries == step + 1, direction < 0, 6 - wild, time, () =>
                    {
                        MonoFun.FindAnimatorSetTrigger(arrow, "", "normal");
                        if (!moves) return;
                        Effect($"ArrowWin{reel + 1}").Replay();
                        ReelMoves(reel, direction, wild);
                    });
                }, LightLamps);
            }
        }
    }

    void ShakeReelMove(int reelIndex, bool isSlowStop, bool isUp, float offsetCoe, float endTime, Action? endCallback)
    {
        var states = machineController.Reels[reelIndex].reelStateManager;
        states.currentState = new ReelShakeRepeat(states, new()
        {
            isSlowStop = isSlowStop, isUp = !isUp, offsetCoefficient = offsetCoe, endTime = endTime,
                endCallback = endCallback,
            amplitudeCoefficient = amplitudeCoefficient, coefficient = coefficient, offset = offset,
        });
    }

    void ReelMoves(int reel, int move, int symbolIndex)
    {
        StopAllSymbolAnimation();
        var states = machineController.Reels[reel].reelStateManager;
        // The sign is the direction and the size the distance: -1 slides one place in reverse.
        states.currentState = new RollMoveDistance(states, Math.Abs(move), SlideSpeed, move < 0);
        Shows.Sound(FormattableString.Invariant($"Sliding_{symbolIndex}"));
        Effect($"Blink{reel + 1}").Replay();
    }

    void LightLamps()
    {
        // The index in depthLamps is the wild's symbol value. One reel with it in the middle row
        // is enough, and a reel without a cell there lights nothing.
        foreach (var (wild, lamp) in depthLamps.Index())
            lamp.Lit = machineController.Reels.Exists(reel =>
                reel.positionMap.GetValueOrDefault(RivarodIduzadMachineData.middleIndex)?.symbolValue == wild);
    }

    Node? Effect(string name) => ((RivarodIduzadMachineController)machineController).fxUIManifest.GetUIElement(name);
}
