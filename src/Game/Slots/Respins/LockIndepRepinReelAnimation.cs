using Engine.Animation;
using Engine.Graphics;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// Moves the held symbols of a <see cref="LockIndepRepinController"/>, and keeps their idle loops in step.
/// </summary>
public class LockIndepRepinReelAnimation : ReelsAnimation
{
    public const string SymbolTriggerMsg = "SymbolTriggerMsg";

    /// <summary>Of each symbol that lands to stay; the next in the same run sounds higher.</summary>
    public string landingSound = "SmartSound1";

    int _landed;

    /// <summary>In the order in which the symbols came; empty where an animation has no animator.</summary>
    protected readonly List<Animator?> lockSymbolAnimatorList = [];

    bool findNewSmartEffect;

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.SymbolLinkIdleEndMsg, OnSymbolLinkIdleEndMsg);
        Listen(SlotControllerConstants.SymbolSmartEffectEndMsg, OnSymbolSmartEffectEndMsg);
        Listen(SlotControllerConstants.SymbolLinkBlinkEndMsg, OnSymbolSmartEffectEndMsg);
        Listen<string>(SymbolTriggerMsg, OnSymbolTriggerAnimation);
    }

    /// <summary>For a symbol that was brought into the grid.</summary>
    public virtual void CheckPlayLinkSymbolAnimation_LinkIdle_Ani(BaseSymbolElement baseSymbolElement, string go,
        string aniTrigger) =>
        lockSymbolAnimatorList.Add(CheckPlayLinkSymbolAnimation(baseSymbolElement, go, aniTrigger));

    /// <summary>For one that has landed.</summary>
    public virtual void CheckPlayLinkSymbolAnimation_SmartEffect(
        BaseSymbolElement baseSymbolElement, string go, string aniTrigger)
    {
        lockSymbolAnimatorList.Add(CheckPlayLinkSymbolAnimation(baseSymbolElement, go, aniTrigger));
        Audio.AudioEntity.Instance.PlaySmartSoundEffect(Math.Min(_landed++, 4), landingSound);
    }

    /// <summary>As the reels start.</summary>
    public void BeginLanding() => _landed = 0;

    /// <param name="go">The screen that becomes the cell's last child, in place of its still picture.</param>
    public virtual Animator? CheckPlayLinkSymbolAnimation(BaseSymbolElement baseSymbolElement, string go,
        string aniTrigger)
    {
        if (go == "" || Templates.Load(go) is not { } made) return null;
        foreach (var part in made.GetAllBelow<ISymbolPart>()) part.Show(baseSymbolElement);
        baseSymbolElement.Node.Add(made);
        if (AnimatorOf(baseSymbolElement) is not { } animator) return null;
        animator.Trigger(aniTrigger);
        baseSymbolElement.staticImage?.Node.Parent?.ActiveSelf = false;
        CopyText(baseSymbolElement);
        return animator;
    }

    /// <summary>Of a held cell's animation.</summary>
    public static Animator? AnimatorOf(BaseSymbolElement cell) =>
        cell.Node.Children[^1].Children is [var first, ..] ? first.Get<Animator>() : null;

    /// <summary>Writes on a cell's symbol, and on the animations that show it.</summary>
    public static void SetText(BaseSymbolElement cell, string text)
    {
        cell.CoinsText?.Text = text;
        CopyText(cell);
    }

    public void OnSymbolSmartEffectEndMsg() => findNewSmartEffect |= lockSymbolAnimatorList.Count > 0;

    public void OnSymbolLinkIdleEndMsg()
    {
        if (!findNewSmartEffect) return;
        findNewSmartEffect = false;
        OnSymbolTriggerAnimation("LinkIdle");
    }

    public void OnSymbolTriggerAnimation(string trigger)
    {
        foreach (var animator in lockSymbolAnimatorList) animator.Living()?.Trigger(trigger);
    }

    public void LockSymbolAnimatorListClear() => lockSymbolAnimatorList.Clear();
    public virtual void PlayNormal1Animation() => OnSymbolTriggerAnimation(nameof(AnimationState.Normal));

    /// <summary>The symbols that have won the respins show themselves, in place of the spin's lines.</summary>
    public void PlayBonusAndFreespinAnimation()
    {
        var won = machineController.machineData.awardProcess.nwl.ToDictionary(reel =>
            LinkPostGameAward.Number(reel.Key), reel => reel.Value);
        StopLines();
        foreach (var cell in machineController.GetSymbolByIndexDict(won))
            cell.PlayAnimation(AnimationState.BounsAndFreespin);
    }

    /// <summary>On the grid the feature presents what is paid.</summary>
    public override void PlayAwardSymbolAnimation()
    {
        if (machineController is not LockIndepRepinController { IsGrid: true }) base.PlayAwardSymbolAnimation();
    }

    /// <summary>The settlement has counted the grid's win already.</summary>
    public override void PlayWinCoinsAnimation()
    {
        if (machineController is not LockIndepRepinController { IsGrid: true }) base.PlayWinCoinsAnimation();
    }

    /// <summary>
    /// The last dialog of the respins counts what they have paid, and takes WIN and the balance along.
    /// </summary>
    public override void PlayChangeWinTextAnimation()
    {
        var dialogCounts = machineController.featureGame is LockIndepRepinFeatureGame
            && machineController.ShouldDealFeatureEnd();
        if (!dialogCounts) base.PlayChangeWinTextAnimation();
    }

    static void CopyText(BaseSymbolElement cell)
    {
        foreach (var shown in (Node?[])[cell.Node.Children[^1], cell.AnimationGO])
        {
            shown?.GetBelow<SymbolPicture>()?.ShowValue(cell);
            shown?.Get<Label>("Animation/Top/TopText")?.Text = cell.CoinsText?.Text ?? "";
        }
    }
}
