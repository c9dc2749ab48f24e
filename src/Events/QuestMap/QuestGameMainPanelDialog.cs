/*
 * Builds the scrolling map from the manager's machine lists and keeps it in step with the player's
 * progress. InitUI subscribes to the quest messages and starts a coroutine, which computes the
 * widths, sizes and scrolls the strip, and then copies hidden templates into it over several
 * frames. A node switch later glides the strip, while a level or round switch resizes it and
 * jumps. Width, offset and triggers are read from the manager, which must be up to date before a
 * message is sent.
 */
using System.Collections;
using System.Numerics;
using Engine.Animation;
using Engine.Layout;
using Events.Quests;

namespace Events.QuestMap;

/// <summary>The map: a strip of levels, each with its nodes along a road and its chest at the end.</summary>
public sealed class QuestGameMainPanelDialog : QuestPlaceDialog
{
    const string Strip = "ContentPanel/ScrollView/Viewport/Content";

    [Child("ContentPanel/ScrollView")] ScrollView _view = null!;
    [Child(Strip)] Node _content = null!;
    [Child(Strip + "/QuestGameTaskPanel")] Node LevelTaskParent = null!;
    [Child("HidePanel/LevelTaskPanel")] Node _level = null!;
    [Child("HidePanel/TaskNodeItem")] Node _node = null!;
    readonly List<QuestGameLevelTaskPanel> QuestGameLevelTaskPanelList = [];

    /// <summary>For each level, the width with which the map ends just behind it.</summary>
    readonly List<float> mVisibleLevelWidthList = [];

    public float NodeTaskWidth = 310, NodeTaskStartPosOffset = 390, LevelTaskPanelBaseWidth = 640;

    static QuestGameManager Quest => QuestGameManager.Instance;

    /// <summary>How much of the next level shows; longer windows show more by themselves.</summary>
    static float mTestOffset1 => QMSreenUtils.GetScreenSizeType() switch
    {
        ScreenShape.Wide16x9 or ScreenShape.Tablet4x3 or ScreenShape.Wide16x10 => 200,
        ScreenShape.Long2436x1125 => 90,
        ScreenShape.Long18x9 => 120,
        _ => 160,
    };

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic(Quest.GetkGameMainBundleName(), "halloween_background");
        Listen(QuestMsg.NodeSwitched, OnSwitchQuestNodeTaskMsg);
        Listen(QuestMsg.LevelSwitched, OnSwitchQuestLevelTaskMsg);
        Listen(QuestMsg.RoundSwitched, OnSwitchQuestLevelTaskMsg);
        CountdownText.Start(Node, "Top/Time/Text", Quest.GetExpireDateTime(), ForceClose);
        Node.OnTap("Ledge/BtnPumpkinDeal", static () => Quest.OpenPowerUpDialog());
        var ranks = Node.Get<Button>("Ledge/BtnPumpkin")!;
        ranks.Clicked.Add(() =>
        {
            // The button stays off until the dialog's callback turns it on again, so a second tap
            // can't open another.
            ranks.Interactable = false;
            Quest.OpenDialog(nameof(QuestGameRankDialog), () => ranks.Interactable = true, part: "Rank");
        });
        RefreshLevelUI();
        Run(InitQuestLevelCoroutine());
        // A node that was finished after its machine's last spin had settled would keep the next one shut.
        this.LeadOn(0.5, Quest.SettleNode);
    }

    float Width(List<string> machines) => LevelTaskPanelBaseWidth + NodeTaskWidth * machines.Count;

    /// <summary>One node a frame, in a strip that has its size and place from the start.</summary>
    IEnumerator InitQuestLevelCoroutine()
    {
        var (levels, x) = (Quest.mNodeTaskMachineList, 0f);
        // Each entry is the running sum of the level widths plus the glimpse of the next level,
        // which the last one lacks. Two levels of three nodes are 640 + 3 * 310 = 1570 wide each;
        // with a glimpse of 200 the entries are 1770 and 3140.
        foreach (var (i, machines) in levels.Index())
            mVisibleLevelWidthList.Add((x += Width(machines)) + (i < levels.Count - 1 ? mTestOffset1 : 0));
        // The width goes first, because Offset clamps against the content's size.
        RefreshQuestLevelWidth();
        RefreshQuestLevelOffset();
        x = 0;
        foreach (var (i, machines) in levels.Index())
        {
            var panel = Copy.Of(_level, LevelTaskParent, $"{_level.Name}_{i + 1}").Get<QuestGameLevelTaskPanel>()!;
            panel.Node.SizeDelta = panel.Node.SizeDelta with { X = Width(machines) };
            panel.Node.AnchoredPosition = new(x, 0);
            x += Width(machines);
            panel.InitQuestGameLevelTaskPanel(i, [.. machines.Select((_, k) => Place(k))]);
            QuestGameLevelTaskPanelList.Add(panel);
            foreach (var (k, machine) in machines.Index())
            {
                // An empty name leaves its place on the road bare; k still counts, so later nodes
                // keep their positions.
                if (machine == "") continue;
                var node = Copy.Of(_node, panel.Node, $"{_node.Name}_{k + 1}").Get<QuestGameTaskNodeItem>()!;
                node.Node.AnchoredPosition = Place(k);
                node.InitQuestGameTaskNodeItem(i, k, machine, this);
                // A message between two frames reaches only the panels built so far; the others
                // read the new state when they are initialised.
                yield return null;
            }
        }
    }

    Vector2 Place(int node) => new(NodeTaskStartPosOffset + NodeTaskWidth * node, node % 2 == 0 ? -175 : -100);

    void RefreshLevelUI() => Node.Switch("Ledge/LevelUIPanel", Quest.GetNowLevelTask() != null);

    void RefreshQuestLevelWidth()
    {
        // After the last level the index can equal the count; the width then stays as it was.
        if (Quest.VisibleLevelWidthIndex < mVisibleLevelWidthList.Count)
            _content.SizeDelta = _content.SizeDelta with { X = mVisibleLevelWidthList[Quest.VisibleLevelWidthIndex] };
    }

    Vector2 Offset()
    {
        if (Quest.OffsetLevelIndex > mVisibleLevelWidthList.Count) return _content.AnchoredPosition;
        var offset = NodeTaskWidth * Quest.OffsetNodeIndex
            + (Quest.OffsetLevelIndex > 0 ? mVisibleLevelWidthList[Quest.OffsetLevelIndex - 1] : 0);
        // The room to scroll is limited by the wanted offset, not the other way round. With
        // entries of 1770 and 3140, level index 1 and node index 2 ask for 1770 + 620 = 2390; a
        // strip of 3140 in a view of 1280 has room for 1860, so X becomes -1860. A strip narrower
        // than the view stays at 0.
        return _content.AnchoredPosition with { X = -Math.Clamp(_content.Size.X - _view.ViewSize.X, 0, offset) };
    }

    void RefreshQuestLevelOffset() => _content.AnchoredPosition = Offset();

    void RefreshQuestTaskAnimation() => QuestGameLevelTaskPanelList.ForEach(static panel => panel.Refresh());

    void OnSwitchQuestNodeTaskMsg()
    {
        RefreshQuestTaskAnimation();
        // Offset is worked out when the second is over, so it uses the state of that moment.
        this.After(1, () => _content.MoveTo(Offset(), 0.5));
    }

    void OnSwitchQuestLevelTaskMsg()
    {
        RefreshLevelUI();
        RefreshQuestLevelWidth();
        RefreshQuestLevelOffset();
        RefreshQuestTaskAnimation();
    }
}
