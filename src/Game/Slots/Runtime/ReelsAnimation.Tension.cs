using Engine.Animation;
using Engine.Graphics;
using Game.Audio;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Kit;

namespace Game.Slots.Runtime;

public partial class ReelsAnimation
{
    /// <summary>By reel: flashes when it stops with a symbol that brings a feature nearer.</summary>
    public ReelMarks? mBlinks;

    /// <summary>What is left of the light on reels that don't decide, while one does.</summary>
    const float Dimmed = 0.55f;

    Motion? _dimming;
    int _tense = -1;

    /// <summary>How bright the cells and strips are that aren't wholly so.</summary>
    readonly Dictionary<Component, float> _lights = [];

    /// <summary>
    /// Something may be won on this reel: it runs longer. Not when the player wants the reels to stop.
    /// </summary>
    public virtual void PlayAnticipationAnimation(int reelIndex)
    {
        if (machineController.fastStop) return;
        // A hold may end when they stand already.
        if (machineController.ReelsRun)
            AudioEntity.Instance.PlayAnticipationSoundEffect(machineController.Dialog);
        machineController.HushUnderDialogs();
        ShowAnticipation(reelIndex, true);
        Light(reelIndex);
        machineController.OnAnticipationAnimationPlay(reelIndex);
    }

    public virtual void PlayAnticipationAnimationSlowEffect(int reelIndex) { }

    /// <summary>After the last reel the symbols that had moved for it rest too.</summary>
    public virtual void StopAnticipationAnimation(int reelIndex)
    {
        ShowAnticipation(reelIndex, false);
        // The next reel may have taken over already.
        if (_tense == reelIndex) Light(-1);
        if (reelIndex <= 0 || reelIndex + 1 != machineController.reelRunningSequence.Count) return;
        for (var i = 0; i < reelIndex; i++)
            StopBonusAnimation(i, machineController.machineData.smartSoundGroup.smartEffectResult.getReelResult(i),
                machineController.Reels[i].positionMap);
    }

    /// <summary>As a reel stops: its symbols that bring a feature nearer light up.</summary>
    public virtual void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        var cells = Cells(result, positionMap);
        foreach (var cell in cells) PlaySmartSymbol(reelIndex, cell);
        var last = cells.FindLast(cell => Counts(reelIndex, cell));
        // Off first, so that it begins anew.
        mBlinks?.Show(reelIndex, 0, false);
        mBlinks?.Show(reelIndex, 0, last != null);
        if (last != null) PlaySmartSound(reelIndex, result, last);
    }

    /// <summary>
    /// Where a feature needs five symbols or more, some of them land on most spins: they move, but only the last three
    /// that it takes make anybody look or listen, and on the last reel only those that bring it.
    /// </summary>
    bool Counts(int reelIndex, BaseSymbolElement cell)
    {
        var smart = machineController.machineData.smartSoundGroup;
        var rule = smart.smartEffects.Select(rules => rules.smartItems.GetValueOrDefault(reelIndex))
            .FirstOrDefault(rule => rule?.symbols.Contains(cell.symbolValue) == true);
        if (rule is not { anticipationTriggerCount: >= 4 and < SmartEffectItem.Never }) return true;
        var fewest = rule.anticipationTriggerCount - (reelIndex + 1 < machineController.Reels.Count ? 2 : 0);
        return machineController.Reels.Take(reelIndex + 1)
            .SelectMany((reel, i) => Cells(smart.smartEffectResult.getReelResult(i), reel.positionMap))
            .Count(lit => rule.symbols.Contains(lit.symbolValue)) > fewest;
    }

    protected virtual void PlaySmartSymbol(int reelIndex, BaseSymbolElement cell) =>
        cell.PlayAnimation(AnimationState.SmartEffect);

    /// <param name="last">The last of the reel's symbols that counts.</param>
    protected virtual void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex);

    public virtual void PlayBonusAnimation(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap, Action<BaseSymbolElement>? callBack)
    {
        foreach (var cell in Cells(result, positionMap))
        {
            cell.PlayAnimation(AnimationState.BonusAnimation);
            callBack?.Invoke(cell);
        }
    }

    public virtual void StopBonusAnimation(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        foreach (var cell in Cells(result, positionMap)) cell.StopAnimation();
    }

    /// <summary>After the reels have stopped: symbols that slide on.</summary>
    public virtual void PlayPostRunAnimation(OnPostRunProcess process)
    {
        postRunAnimationAction.RemoveAll();
        PlaySymbolSlidingAnimation();
        PlayPostRunBeforeAnimation();
        postRunAnimationAction.Step(0, null, process.OnGameEnd);
        postRunAnimationAction.Play();
    }

    public virtual void PlayPostRunBeforeAnimation() { }

    public virtual void PlaySymbolSlidingAnimation()
    {
        var process = machineController.machineData.awardProcess;
        if (process.moves.Count == 0) return;
        postRunAnimationAction.Step(0.5f);
        PauseAllSymbolAnimation();
        process.AddProcess();
        for (var i = 0; i < process.moves.Count; i++)
        {
            var (reel, move) = (i, process.moves[i]);
            if (move == 0) continue;
            postRunAnimationAction.Step(0.5f, () =>
            {
                PlayMove(move > 0, (RollReelPanel)machineController.Reels[reel], move);
                PlayReelSlidingAnimation(reel);
            });
        }
        postRunAnimationAction.Step(0.1f);
    }

    public virtual void PlayReelSlidingAnimation(int reelIndex) { }

    /// <summary>Slides a reel by half cells: down for a positive move, up for a negative one.</summary>
    public void PlayMove(bool reverse, RollReelPanel reel, int move)
    {
        reel.reelStateManager.currentState = new RollMoveDistance(reel.reelStateManager, reverse ? move : -move, 2,
            !reverse);
        AudioEntity.Instance.PlaySlidingEffect();
    }

    protected void ShowAnticipation(int reel, bool shown)
    {
        while (anticipation is { Parent: { } parent } && anticipationAnimations.Count <= reel)
        {
            var over = machineController.Reels[anticipationAnimations.Count].Node;
            var made = Copy.Of(anticipation, parent);
            made.SetAnchors(over.AnchorMin, over.AnchorMax);
            made.OffsetMin = made.OffsetMax = default;
            anticipationAnimations.Add(made);
        }
        if (anticipationAnimations.ElementAtOrDefault(reel) is not { } effect) return;
        if (shown) Fade.Show(effect);
        else Fade.Out(effect);
    }

    /// <summary>The reels grow light again, tense or not.</summary>
    protected void Relax() => Light(-1);

    /// <summary>The reels up to this one darken as <see cref="DisableUnAwardSymbol"/> does it, but by degrees.</summary>
    protected void Darken(int last)
    {
        _dimming?.Finish();
        var cells = machineController.Reels.Take(last + 1).SelectMany(static reel => reel.Elements)
            .Select(static cell => (Cell: cell, From: cell.staticImage?.Colour ?? Colour.White)).ToList();
        _dimming = Tween.Run(0f, 1f, 0.2f, way =>
        {
            foreach (var (cell, from) in cells) Tint(cell, Colour.Lerp(from, unWinSymbolColor, way));
        }, owner: this);
    }

    /// <summary>Of the other reels only the symbols that count stay bright. With -1 all do.</summary>
    void Light(int tense)
    {
        _tense = tense;
        SetSideLightAnimatorTriggr(tense >= 0 || State.currentIsFreespin ? "bonus" : "idle");
        var results = machineController.machineData.smartSoundGroup.smartEffectResult;
        var changes = new List<(Component Part, float From, float To)>();
        for (var i = 0; i < machineController.Reels.Count; i++)
        {
            var reel = machineController.Reels[i];
            var counts = i < tense ? Cells(results.getReelResult(i), reel.positionMap) : [];
            foreach (var cell in reel.Elements) Add(cell, i == tense || counts.Contains(cell));
        }
        var place = tense < 0 ? -1 : machineController.Reels[tense].Node is var node
            ? (node.AnchorMin.X + node.AnchorMax.X) / 2 : 0;
        foreach (var strip in machineController.Strips)
            Add(strip.GetOrAdd<Group>(), strip.AnchorMin.X < place && place < strip.AnchorMax.X);
        _dimming?.Kill();
        _dimming = Tween.Run(0f, 1f, 0.2f, way =>
        {
            foreach (var (part, from, to) in changes)
            {
                var light = _lights[part] = from + (to - from) * way;
                var colour = new Colour(light, light, light);
                if (part is BaseSymbolElement cell) Tint(cell, colour);
                else ((Group)part).Colour = colour;
            }
        }, owner: this, end: () =>
        {
            if (_tense < 0) _lights.Clear();
        });

        void Add(Component part, bool bright) =>
            changes.Add((part, Present(part), tense < 0 || bright ? 1 : Dimmed));

        // A machine that darkens symbols may have done so already.
        float Present(Component part) => disableUnawardSymbols && part is BaseSymbolElement { staticImage: { } image }
            ? image.Colour.R : _lights.GetValueOrDefault(part, 1);
    }

    static List<BaseSymbolElement> Cells(SmartEffectReelResult result, Dictionary<int, BaseSymbolElement> positionMap)
    {
        var cells = new List<BaseSymbolElement>();
        foreach (var index in result.symbolDisplayIndex)
        {
            if (positionMap.TryGetValue(index, out var cell)) cells.Add(cell);
            else DebuggerUtil.Log($"smartsound error ...  {index}");
        }
        return cells;
    }
}
