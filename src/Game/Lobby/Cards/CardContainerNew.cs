/*
 * Turns a machine's config into what one card shows and does. Show stores the config, and
 * RefreshUI maps State to the panels, then starts the wait or the download watch that calls
 * RefreshUI again at its end. Messages about jackpots and early access refresh it in between, and
 * OnClick reads State afresh to choose what a tap does. A card may be given another machine at any
 * time, so the delayed work compares machines before it touches the card. Subclasses change the
 * state, the lock words and the club flag through the virtual members.
 */
using System.Collections;
using System.Globalization;
using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Resources;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>A machine's card: shows how the machine stands for the player, and enters it or says why not.</summary>
public class CardContainerNew : PointerRelay
{
    static readonly System.Numerics.Vector2 Small = new(0.9f);

    [Child("Jackpot")] Node jackpotPanel = null!;
    [Child("Jackpot/Amount/Text")] IncreaseText jackpotPool = null!;
    [Child("Feature")] Node feature = null!;
    [Child("Feature/Text")] Label featureText = null!;
    [Child("Locked")] Node unlockinfoPanel = null!;
    [Child("Locked/Level/Text")] Label levelText = null!;
    [Child("LockTipPanel/Animation/Text")] Label lockTip = null!;
    [Child("Loading")] Node loadingPanel = null!;
    [Child("Loading/Slider")] Slider progress = null!;
    [Child("Loading/Slider/Text")] Label progressText = null!;
    [Child("Download")] Node downloadPanel = null!;
    [Child("Update")] Node updatePanel = null!;
    [Child("EarlyAccess")] Node earlyAccess = null!;
    [Child("LastPlayed")] Node lastPlayedPanel = null!;
    [Child("Tag")] Node newPanel = null!;
    [Child("Tag/Text")] Label tag = null!;
    [Child("Marks")] CardMarks? marks = null;
    [Child] MachineCardArt art = null!;
    [Child] Animator myAnimator = null!;

    MachineArt? _art;
    /// <summary>
    /// The bundle whose load this card is waiting for, or empty when there is none. It keeps
    /// repeated refreshes from asking for the same bundle twice.
    /// </summary>
    string _awaited = "";

    public MachineConfig? machineConfig { get; set; }

    protected override void Created()
    {
        Listen(JackpotData.JackpotRefresh, UpdataJackpotInfo);
        Listen<string>(NewMachineManager.RefreshEarlyAccess, RefreshEarly);
    }

    /// <summary>Shows another machine.</summary>
    public void Show(MachineConfig machine)
    {
        // Only a change of machine resets the animator, so a lock tip left by the former machine
        // does not show on the next; showing the same one again leaves a running animation alone.
        if (machineConfig != null && machineConfig != machine) myAnimator.Trigger("idle");
        machineConfig = machine;
        Node.Name = machine.name;
        art.Show(_art = MachineArt.Of(machine.name));
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (machineConfig is not { } machine) return;
        tag.Text = machine.Tag;
        var state = State;
        unlockinfoPanel.ActiveSelf = state == MachineState.NeedUnlock;
        levelText.Text = lockTip.Text = LockWords;
        loadingPanel.ActiveSelf = state == MachineState.Downloading;
        downloadPanel.ActiveSelf = state == MachineState.NeedDownload;
        updatePanel.ActiveSelf = state == MachineState.Update;
        earlyAccess.ActiveSelf = state == MachineState.EarlyAccess;
        // They have the same place: it can be entered from its notice, and left without a spin.
        lastPlayedPanel.ActiveSelf = !earlyAccess.ActiveSelf && machine.name == LasPlayedMachineConfigName();
        newPanel.ActiveSelf = tag.Text != "" && !earlyAccess.ActiveSelf;
        marks?.Show(machine);
        // Comes after the panels are set, because ShowJackpot reads from them whether the card is
        // covered.
        ShowJackpot(PoolCount.Anew, anew: true);
        if (state == MachineState.EarlyAccess) Run(UntilOfferEnds());
        else if (state == MachineState.Downloading) Follow(machine.nameToLower);
    }

    /// <summary>
    /// Needs a machine: RefreshUI, OnPress and OnClick check machineConfig for null before they
    /// read this.
    /// </summary>
    protected virtual MachineState State => machineConfig!.currentState;

    protected virtual string LockWords =>
        string.Create(CultureInfo.InvariantCulture, $"LEVEL {machineConfig!.requiredLevel}");

    /// <summary>The machine is entered as one of the winner club's.</summary>
    protected virtual bool EntersClub => false;

    protected virtual string LasPlayedMachineConfigName() =>
        DataConfigManager.GetInstance().LasPlayedMachineConfigName();

    public override void OnPress(Touch touch)
    {
        // A locked card does not shrink under the finger; its answer comes with the click.
        if (machineConfig != null && State == MachineState.NeedUnlock) return;
        Node.ScaleTo(Small, 0.3f, ActionCurve.EaseOutQuad);
    }

    public override void OnRelease(Touch touch) => Node.ScaleTo(new(1), 0.3f, ActionCurve.EaseOutBack);

    public override void OnClick(Touch touch)
    {
        if (machineConfig == null) return;
        AudioEntity.Instance.PlayClickEffect();
        switch (State)
        {
            case MachineState.NeedUnlock:
                NeedUnlock();
                break;
            case MachineState.Update:
                // When the dialog does not open, the update is started directly, so the tap still
                // leads somewhere.
                if (!IDialogOpener.Current.Open(new("UpdateVersionDialog", null, AtOnce: true))) QMCross.Update();
                break;
            // Without an offer to show, the machine is open.
            case MachineState.EarlyAccess when SlotEventPoint.OnMachineOffer():
                break;
            // NeedDownload and Downloading end up here too, since no case above names them.
            default:
                GoToScene();
                break;
        }
    }

    /// <summary>Shows the level. A press alone may begin a drag of the list.</summary>
    protected virtual void NeedUnlock() => myAnimator.Trigger("in");

    protected virtual void GoToScene()
    {
        // The list is looked up from the card's place in the tree, and a card that stands outside
        // such a list simply skips this.
        if (Node.GetAbove<LobbyCardScrollViewNew>() is { } list) list.Remember(this);
        AudioEntity.Instance.PlayEnterRoomEffect();
        var action = new QMAction().SetOwnerName("ClickCard").SetOwner(this);
        action.para["isWinnerClub"] = EntersClub;
        if (JackpotData.Instance.ShowSelectBetDialog(machineConfig!.name))
            DialogManagerInstance.OpenCommonJackpotBetSelectDialog(action, null, machineConfig);
        else DialogManagerInstance.OpenSceneExchange(action, null, machineConfig, EntersClub);
    }

    void UpdataJackpotInfo() => ShowJackpot(PoolCount.Grown);

    /// <summary>
    /// Of the largest bet that the player could make. Machines without a jackpot say what is special about them.
    /// </summary>
    void ShowJackpot(float seconds, bool anew = false)
    {
        if (machineConfig is not { } machine) return;
        // NeedDownload and EarlyAccess do not count as covering, so the jackpot or the feature
        // line stays in sight with them.
        var covered = unlockinfoPanel.ActiveSelf || loadingPanel.ActiveSelf || updatePanel.ActiveSelf;
        var has = machine.ShowLobbyTitle;
        jackpotPanel.ActiveSelf = has && !covered;
        feature.ActiveSelf = !has && !covered;
        featureText.Text = _art?.Line ?? "";
        if (!has) return;
        var amount = JackpotData.Instance.GetJackpotRoomByMachineName(machine.name)
            .GetServerPoolCoins(BetConfig.GetInstance().Range(EntersClub).Most, 0);
        jackpotPool.ShowPool(amount, seconds, anew);
    }

    void RefreshEarly(string machine)
    {
        // The message goes to every listening card and carries a machine's name; only the card
        // that shows that machine redraws.
        if (machine == machineConfig?.name) RefreshUI();
    }

    IEnumerator UntilOfferEnds()
    {
        // Remembers the machine that the wait began with. If the card shows another one when the
        // offer ends, the routine finishes without a refresh.
        var machine = machineConfig;
        while (NewMachineManager.Instance.NewMachineOfferTime > ServerTime.Now) yield return Wait.Seconds(1);
        if (machine == machineConfig) RefreshUI();
    }

    /// <summary>Shows how far the machine's bundle is, and what follows when it is there.</summary>
    void Follow(string bundle)
    {
        // RefreshUI comes here each time it finds the machine downloading; without this check each
        // refresh would start another load with its own callbacks.
        if (_awaited == bundle) return;
        _awaited = bundle;
        AssetBundleManager.LoadAssetBundleWithProgress(bundle, part =>
        {
            // The load can outlast the card, or the card's interest in it. Progress of a bundle
            // that is no longer shown must not move the slider of the present one.
            if (Destroyed || machineConfig?.nameToLower != bundle) return;
            progress.Value = part;
            progressText.Text = Utilities.TestPercentString(part);
        }, _ =>
        {
            // Stands before the checks, so a finished load is followed by its unload even if the
            // card is gone or shows another machine.
            AssetBundleManager.UnloadAssetBundle(bundle);
            // Clears only its own wait: if the card went from bundle A to B meanwhile, the end of
            // A must leave B awaited. It is cleared before RefreshUI, which may need to call
            // Follow again.
            if (_awaited == bundle) _awaited = "";
            if (!Destroyed && machineConfig?.nameToLower == bundle) RefreshUI();
        });
    }
}
