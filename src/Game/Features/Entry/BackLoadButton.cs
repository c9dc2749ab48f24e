/*
 * Drives an event's entry button from the state of its manager, which is looked up by feature at
 * each use instead of being kept in a field. Messages about finished bundles and level changes
 * lead to RefreshButtonUI, which picks one clip; progress messages only move the percent text and
 * the slider. A tap asks the manager again and doesn't go by the clip. The feature has to be set
 * before Created runs, since the level texts are written only there.
 */
using Engine.Animation;
using Engine.Graphics;
using Engine.Input;
using Game.Resources;

namespace Game.Features.Entry;

/// <summary>
/// The button of an event: locked below its level, then with the progress of its download, then ready.
/// </summary>
public class BackLoadButton : PointerEventComponent
{
    protected const string Lock = "lock", Disable = "disable", Normal = "normal";

    static readonly Colour Press = new(0xC8C8C8);

    /// <summary>
    /// Highest share displayed so far; it only grows, and a refresh doesn't reset it.
    /// </summary>
    float currentProgress;

    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    /// <summary>
    /// Name of the clip last requested through PlayAnimation. OnPress reads it, so an override that
    /// skips the assignment changes the press tint too.
    /// </summary>
    public string currentTrigger { get; private set; } = "";

    public virtual IndieGameBase? GetGameManagerInstance() => LiveEvents.Find(feature);

    public virtual bool IsMyBackLoadBundle(string fileName) =>
        GetGameManagerInstance()?.IsMyBackLoadBundle(fileName) == true;
    public virtual int GetBackLoadBundleLoadedCount() => GetGameManagerInstance()?.GetBackLoadBundleLoadedCount() ?? 0;
    public virtual int GetBackLoadBundleAllCount() => GetGameManagerInstance()?.GetAllBackLoadBundleCount() ?? 1;

    protected override void Created()
    {
        Listen<string>(ResourceManager.BackLoadBundleLoadedMsg, OnBackLoadBundleLoadedMsg);
        Listen<string, float>(ResourceManager.BackLoadBundleLoadingProgressMsg, OnBackLoadBundleLoadingProgressMsg);
        Listen<IndieGameBase, bool>(IndieGameBase.GameCardsChangedMsg, (manager, bySpin) =>
        {
            // The message carries its manager, so changes in other events' cards are dropped here.
            if (manager == GetGameManagerInstance()) OnCardsChanged(bySpin);
        });
        Listen("LevelChangeMsg", RefreshButtonUI);
        SetOnClickCallBack(OnTap);
        if (GetGameManagerInstance() is not { } game) return;
        MonoFun.FindTextAndSetText(Node, "LockTipPanel/Animation/Text", LockText(game.levelLimit));
        MonoFun.FindTextAndSetText(Node, "Level/Text", $"LEVEL {game.levelLimit}");
        MonoFun.FindTextAndSetText(Node, "Level", $"LV {game.levelLimit}");
    }

    protected override void Shown() => RefreshButtonUI();

    protected override void Update()
    {
        // Tested at each update, so the button also goes when the event runs out while it is on
        // screen.
        if (GetGameManagerInstance() is { } game && game.GetExpireDateTime() < ServerTime.Now) DestroyButton();
    }

    protected virtual string LockText(int level) => $"REACH LEVEL {level} TO UNLOCK";

    protected virtual void OnCardsChanged(bool bySpin) { }

    public virtual void OnBackLoadBundleLoadingProgressMsg(string fileName, float progress)
    {
        if (!IsMyBackLoadBundle(fileName)) return;
        // A bundle in progress counts as its fraction: with 2 of 4 loaded and a progress of 0.5,
        // this is 2.5 / 4 = 0.625. Max keeps a count of 0 from dividing by zero.
        var all = (GetBackLoadBundleLoadedCount() + progress) / Math.Max(1, GetBackLoadBundleAllCount());
        // A lower share than the one displayed is ignored, so the bar doesn't run backwards.
        if (all < currentProgress) return;
        currentProgress = all;
        MonoFun.FindTextAndSetText(Node, "PercentText", Utilities.TestPercentString1(all));
        Node.Get<Engine.Controls.Slider>("Loading")?.Part = all;
    }

    public virtual void OnBackLoadBundleLoadedMsg(string fileName)
    {
        if (IsMyBackLoadBundle(fileName)) RefreshButtonUI();
    }

    public virtual void RefreshButtonUI()
    {
        if (GetGameManagerInstance() is not { } game) return;
        var loaded = game.IsGameValid() && game.IsAllBackLoadBundleLoad();
        // The level lock wins over the download: a fully loaded event still shows as locked below
        // its level.
        PlayAnimation(game.CheckLimitLevel() ? Lock : loaded ? RestingClip : Disable);
    }

    /// <summary>What it shows while the event can be played.</summary>
    protected virtual string RestingClip => Normal;

    public virtual void PlayAnimation(string trigger) =>
        MonoFun.PlayAnimation(Get<Animator>(), currentTrigger = trigger);

    void OnTap()
    {
        // Without a manager the base click does nothing, but an override may still act.
        if (GetGameManagerInstance() is not { } game) OnButtonClick();
        else if (game.CheckLimitLevel()) Node.Get<CommonAniTipPanel>("LockTipPanel")?.OnCommonAniTipButtonClick();
        // The request that should have unlocked it has failed.
        else if (game is IndieGame_2021 { IsUnlock: false }) game.UpdateStatus();
        else if (game.IsGameReady()) OnButtonClick();
    }

    public virtual void OnButtonClick() => GetGameManagerInstance()?.OpenIndieGameMainPanelDialog();

    public override void OnPress(Touch touch)
    {
        if (currentTrigger != Disable) SetImageColor(Press);
    }

    public override void OnRelease(Touch touch) => SetImageColor(Colour.White);

    public virtual void SetImageColor(Colour colour) => MonoFun.FindImageAndSetColor(Node, "Image", colour);

    /// <summary>Goes for good; its slot closes the gap.</summary>
    public void DestroyButton() => Node.GetOrAdd<PendantItem>().DestroyPendant();
}
