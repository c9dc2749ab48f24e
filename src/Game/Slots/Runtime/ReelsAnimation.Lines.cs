/*
 * Turns the win records of a result into lines of cells and shows them in turn.
 * GetAwardAniamtionElement has to fill awardLines first, since PlaySymbolAnimationByLine does
 * nothing without any. The latter sets up a looping delayed action that Update drives: its start
 * callback plays a line and has the pay line drawn, its end callback moves the indexes on and
 * decides whether to continue. Both callbacks return at once when the list has been emptied
 * meanwhile.
 */
using Game.Slots.Data;

namespace Game.Slots.Runtime;

public partial class ReelsAnimation
{
    /// <summary>Each line shows once, the one that won a bonus game last.</summary>
    public bool IsPlayOneLineStartOnBonus;

    /// <summary>Off, one line shows and then all rest.</summary>
    public bool IsPlayOneLine = true;

    /// <summary>Seconds in which nobody makes out a line.</summary>
    const float Glimpse = 0.5f;

    protected DelayActionInUpdate? playAnimationDelayAction;
    /// <summary>
    /// animationNextIndex is the line about to show or on show, as it advances only at the end;
    /// animationCurrentIndex is the one before it, -1 at first.
    /// </summary>
    protected int animationCurrentIndex, animationNextIndex = 1, playAnimationCount;
    protected bool awardLineChanged;

    /// <summary>Seconds that each line shows.</summary>
    public virtual float DelayTime() => machineController.gameConfigs.TileAnimationDuration;

    protected override void Update()
    {
        // The next spin would take the next line away at once: the present one stays.
        if (playAnimationDelayAction is { actionState: DelayActionInUpdate.ActionState.End }
            && State.GoesOnWithin(Glimpse))
            return;
        playAnimationDelayAction?.Update(Clock.Step);
    }

    /// <summary>
    /// Turns the records of a result into lines on the reels. A line of which a cell is missing isn't shown.
    /// </summary>
    public virtual void GetAwardAniamtionElement(List<EffectInfos.SymbolAnimation> awardInfos)
    {
        awardElements.Clear();
        awardLines.Clear();
        if (awardInfos.Count == 0) return;
        var data = machineController.machineData;
        var single = data.ChangeSymbolIndex();
        foreach (var info in awardInfos)
        {
            var line = new AwardLineElement(info, data.GetBetWeight());
            var whole = true;
            foreach (var place in info.sxs)
            {
                // A missing cell rules out the line, but the loop goes on: the cells that are
                // found still enter awardElements.
                if (Find(place[0], place[1], single, data.machineSubConfig) is not { } cell)
                {
                    whole = false;
                    continue;
                }
                line.awardElement.Add(cell);
                if (!awardElements.Contains(cell)) awardElements.Add(cell);
            }
            if (whole) awardLines.Add(line);
        }
    }

    /// <summary>Shows the winning lines one after another until <see cref="Stop"/>.</summary>
    public void PlaySymbolAnimationByLine()
    {
        if (awardLines.Count == 0) return;
        playAnimationDelayAction = new DelayActionInUpdate(DelayTime(), PlayOneLineAnimationStart,
            PlayOneLineAnimationEnd) { Loop = true };
        // Set by hand, so that the first line is drawn although none came before it. The indexes
        // too must be ready before Update(0) below.
        awardLineChanged = true;
        (animationCurrentIndex, animationNextIndex, playAnimationCount) = (-1, 0, 0);
        playAnimationDelayAction.Play();
        // At once: until they move, winning cells are as dark as the others.
        playAnimationDelayAction.Update(0);
    }

    public void PlayOneLineAnimationStart()
    {
        if (awardLines.Count == 0) return;
        // Comes first because it may reorder the list into which the indexes point. With one bonus
        // line, later calls leave the order as it is.
        PlayOneLineStartOnBonus();
        // A lone line follows itself and isn't paused between rounds.
        if (animationCurrentIndex >= 0 && animationCurrentIndex != animationNextIndex && awardLines.Count > 1)
            awardLines[animationCurrentIndex].PauseAwardAnimation();
        awardLines[animationNextIndex].PlayAwardAnimation();
        CheckDrawLine();
        CheckUnDrawLine();
        playAnimationCount++;
    }

    public void PlayOneLineAnimationEnd()
    {
        if (awardLines.Count == 0) return;
        animationCurrentIndex = animationNextIndex;
        animationNextIndex = (animationNextIndex + 1) % awardLines.Count;
        // False just for a lone line, whose pay line then isn't drawn anew each round.
        awardLineChanged = animationCurrentIndex != animationNextIndex;
        StopDrawing();
        if (IsPlayOneLine)
        {
            playAnimationDelayAction!.Play();
        }
        else
        {
            playAnimationDelayAction!.Stop();
            PlayOneLineAnimationPause();
        }
        // Starts are counted, so with three lines the third end finds 3 and stops the action that
        // was told to play again just above.
        if (IsPlayOneLineStartOnBonus && playAnimationCount >= awardLines.Count) playAnimationDelayAction.Stop();
    }

    public void PlayOneLineAnimationPause()
    {
        foreach (var line in awardLines) line.PauseAwardAnimation();
    }

    public void PlayOneLineAnimationStop(string animationId)
    {
        foreach (var line in awardLines) line.StopAwardAnimation(animationId);
    }

    public bool GetIsPlayOneLineStartOnBonus() => IsPlayOneLineStartOnBonus && awardLines.Count > 1;

    /// <summary>
    /// Moves the first bonus line to the end: A, bonus, C becomes A, C, bonus. FindIndex gives -1
    /// when there is none, and the order stays.
    /// </summary>
    public void PlayOneLineStartOnBonus()
    {
        if (!GetIsPlayOneLineStartOnBonus() || awardLines.FindIndex(l => l.IsBonusgame()) is not (>= 0 and var at))
            return;
        var line = awardLines[at];
        awardLines.RemoveAt(at);
        awardLines.Add(line);
    }

    public void StopOneLineStartOnBonus() => awardLines.RemoveAll(l => l.IsBonusgame());

    public virtual void PlayDrawLineAnimation(int lineIndex) { }
    public virtual void PlayUnDrawLineAnimation(int lineIndex) { }

    public void CheckUnDrawLine()
    {
        // An override gets the index of the line that starts now, even a negative one, which
        // CheckDrawLine holds back.
        if (awardLineChanged && IsPlayOneLine) PlayUnDrawLineAnimation(awardLines[animationNextIndex].LineIndex);
    }

    BaseSymbolElement? Find(int x, int y, bool single, MachineSubConfig layout)
    {
        var (reel, row) = (x, y);
        // Here each cell is a reel of its own with the single row 0, numbered column by column:
        // with three to a column, x = 2 and y = 1 is reel 1 + 3 + 3 = 7.
        if (single)
        {
            (reel, row) = (y, 0);
            for (var column = 0; column < x; column++) reel += layout.GetYReelCount(column);
        }
        // A reel out of range or an unoccupied row gives null, and the caller drops the line.
        return reel >= 0 && reel < machineController.Reels.Count
            ? machineController.Reels[reel].positionMap.GetValueOrDefault(row) : null;
    }
}
