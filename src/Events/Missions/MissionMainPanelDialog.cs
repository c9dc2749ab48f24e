/*
 * Shows one of three tabs at a time, and closes by itself after an automatic claim. Open either
 * sends the tab to a window that is already there or requests a new one, and both ways end in
 * MissionMainPanelDialogInit, which sets panels, locks, background and title. The Collected
 * message starts a timer kept in _closing, which Stay kills as soon as the player uses the window.
 * Gone then resets the automatic claim and passes on to other news.
 */
using Events.Missions.Daily;
using Events.Missions.Diamonds;
using Events.Missions.Pass;
using Game.Slots.Runtime;

namespace Events.Missions;

/// <summary>The window of daily missions, mission pass and diamond challenge.</summary>
public sealed class MissionMainPanelDialog : ShowingUIDialog
{
    /// <summary>
    /// These are parts of node paths too: "DailyMission" leads to "Ledge/DailyMission/Lock" and
    /// "ContentPanel/DailyMissionPanel", so a changed value needs the layout changed with it.
    /// </summary>
    public const string Daily = "DailyMission", Pass = "MissionPass", Diamond = "DiamondChallenge";
    public static readonly IReadOnlyList<string> Tabs = [Daily, Pass, Diamond];

    /// <summary>
    /// Null until an automatic claim has been collected. Stay kills the motion but leaves the field
    /// set, so non-null doesn't mean that a close is still pending.
    /// </summary>
    Motion? _closing;

    public string mShowPanel = Pass;

    /// <summary>It is open, and another dialog lies over it.</summary>
    public static bool IsCovered => DialogManager.Instance.Showing is [.., not MissionMainPanelDialog]
        && DialogManager.IsOpen<MissionMainPanelDialog>();

    /// <summary>
    /// Any name other than the first two is judged as the diamond challenge.
    /// </summary>
    public static bool IsOpen(string tab) => tab switch
    {
        Daily => !DailyMissionManager.Instance.CheckMissionLevel(),
        Pass => MissionPassManager.Instance.hasPlayerDataFlag,
        _ => MissionDiamondChallengeManager.Instance.IsUnlock,
    };

    /// <summary>While a window of this kind shows, only its tab changes.</summary>
    public static void Open(string tab = Pass)
    {
        // The first argument to the manager's Open is the same for every tab; the wanted tab
        // travels in the callback.
        if (DialogManager.IsOpen<MissionMainPanelDialog>()) Stage.Current.Bus.Send(MissionMsg.Tab, tab);
        else MissionPassManager.Instance.Open<MissionMainPanelDialog>(Pass, d => d.MissionMainPanelDialogInit(tab));
    }

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic(MissionPassManager.Instance.GetMainBundleName(), "background");
        foreach (var tab in Tabs) Node.OnTap("Ledge/" + tab, () => Choose(tab));
        Node.OnTap("Top/BtnInfo", () => MissionPassManager.Instance.Open<MissionMoreInfoDialog>("MissionMoreInfo",
            rules => rules.InitBrixaCardsRules(mShowPanel switch { Pass => 0, Diamond => 1, _ => 2 })));
        // A request for a tab counts as use of the window, so it cancels a pending close.
        Listen<string>(MissionMsg.Tab, tab =>
        {
            Stay();
            MissionMainPanelDialogInit(tab);
        });
        Listen(MissionMsg.Collected, CloseAfterAutoCollect);
        Node.Switch("BlockPanel", DailyMissionManager.Instance.CheckAutoCollectDailyMission());
        MissionMainPanelDialogInit(mShowPanel);
    }

    public void MissionMainPanelDialogInit(string showPanel)
    {
        if (showPanel == "") return;
        // A tab that isn't open gives way to Daily: asking for the pass without its player data
        // shows the daily missions.
        mShowPanel = IsOpen(showPanel) ? showPanel : Daily;
        foreach (var tab in Tabs)
        {
            Node.Turn($"ContentPanel/{tab}Panel", tab == mShowPanel);
            Node.Switch($"Ledge/{tab}/Lock", !IsOpen(tab));
            MonoFun.ShowOnOff(Node.Find("Ledge/" + tab), tab == mShowPanel);
        }
        Fade.Switch(Node.Find("Ground/Moon"), mShowPanel != Diamond);
        Fade.Switch(Node.Find("Ground/Cavern"), mShowPanel == Diamond);
        Node.Switch("Top/Time", IsOpen(Pass) && mShowPanel == Pass);
        Node.Write("Top/Sign/Title",
            mShowPanel switch { Pass => "STAR VOYAGE", Daily => "MISSIONS", _ => "DIAMOND MINE" });
    }

    /// <summary>Who uses a window that would go by itself leaves it when he likes.</summary>
    protected override void Update()
    {
        // Only a button within this window counts as use; one in a dialog above it doesn't stop
        // the timer.
        if (_closing != null && Engine.Input.InputService.Of(Stage).Pointer.Hit.Living()?.GetAbove<Button>() is { } used
            && used.Node.IsUnder(Node))
            Stay();
    }

    void Stay() => _closing?.Kill();

    void Choose(string tab)
    {
        if (IsOpen(tab)) MissionMainPanelDialogInit(tab);
        else
        {
            var level = tab == Pass ? MissionPassManager.Instance.levelLimit
                : MissionDiamondChallengeManager.Instance.levelLimit;
            // With a limit of 20, a player at level 15 reads "Reach level 20 to Unlock". From
            // level 20 on the level can't be the reason, so the tip says "Back soon".
            MissionPassLvAwardTipPanel.ShowAt(Node.Find("Ledge/" + tab)!,
                level > UserProfile.Instance.lv ? $"Reach level {level} to Unlock" : "Back soon");
        }
    }

    /// <summary>A window that a spin has opened goes by itself, after all that it has brought up.</summary>
    void CloseAfterAutoCollect()
    {
        if (!DailyMissionManager.Instance.CheckAutoCollectDailyMission()) return;
        _closing = this.After(DailyMissionChallengeManager.Instance.IsUnlock ? 6 : 2.5f, Leave);

        void Leave()
        {
            // Only the topmost dialog closes. While another lies above, it tries again every half
            // second, and storing the new timer in _closing lets Stay stop the retries too.
            if (DialogManager.Instance.Showing[^1] == this) Close();
            else _closing = this.After(0.5f, Leave);
        }
    }

    protected override void Gone()
    {
        base.Gone();
        // When the whole stage goes down, there is nobody left to tell and no news to show.
        if (Stage.Root.Destroyed) return;
        // Read before the reset below, which might change it.
        var bySpin = DailyMissionManager.Instance.OpenedBySpin;
        DailyMissionManager.Instance.ResetAutoCollectDailyMission();
        Stage.Bus.Send(MissionMsg.DiamondClosed);
        // Its card packs lie in the album.
        if (bySpin) BetweenSpins.Announce(static () => MissionNeighbours.ShowNews(static () => { }));
        else SlotEventPoint.OnCheckNewCardPackage();
    }
}
