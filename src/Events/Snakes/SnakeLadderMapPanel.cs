/*
 * Builds the board from Temple's state and keeps it scrolled to the piece. Created notes the
 * resting position, subscribes to the messages and draws the level; a status message draws it
 * again, and a roll starts the PlayerMove coroutine. RefreshLevelMap lays the stones first,
 * because the boxes, the height and the scroll limits all depend on their count. Scrolling by
 * tween, drag or redraw goes through Offset, which holds the limits. The moves share nowNodeIndex,
 * the stone list, the boxes and the snake graphics with this code.
 */
using Engine.Animation;
using Engine.Input;
using System.Numerics;
using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The temple's wall: lays out the level, and scrolls so that the piece stays in sight.</summary>
public sealed partial class SnakeLadderMapPanel : Component, IDraggable
{
    /// <summary>
    /// The piece is kept this many rows above the lower edge; the roof takes so much above the last row.
    /// </summary>
    const float RowsBelow = 2, Roof = 250, Sight = 640, Row = CreateSnakeLadderMapData.Row;

    [Child("Board")] Node board = null!;
    [Child("Board/MapNodePanel")] Node sitePanel = null!;
    [Child("Board/PathPanel")] Node pathPanel = null!;
    [Child("Board/AwardPanel")] Node mAwardPanel = null!;
    [Child("Board/Player")] SnakeLadderPlayer mSnakeLadderPlayer = null!;

    /// <summary>
    /// The stone of site n is at index n - 1. The second list holds snakes only, as ladders are
    /// never hidden.
    /// </summary>
    readonly List<Node> mapNodeList = [], mSnakePathList = [];
    readonly Dictionary<int, SnakeLadderGameNodeItemUIAwardPanel> _boxes = [];
    Motion? _scroll;
    int _level;
    /// <summary>
    /// The board's Y at creation, which stands for an offset of 0.
    /// </summary>
    float _rest;

    /// <summary>The site on which the piece stands; 0 before the first.</summary>
    public int nowNodeIndex { get; private set; }

    /// <summary>
    /// Ten sites make a row, and a part row counts in part: 95 sites are 9.5 rows high.
    /// </summary>
    float Height => mapNodeList.Count / 10f * Row;
    /// <summary>
    /// How far the board has moved down from its rest. With a height of 1000 the upper limit is
    /// 1000 + 250 - 640 = 610; a level lower than the view gives 0, which keeps the clamp's upper
    /// bound from falling below its lower one.
    /// </summary>
    float Offset
    {
        get => _rest - board.AnchoredPosition.Y;
        set => MonoFun.SetRectTransformPosY(board, _rest - Math.Clamp(value, 0, Math.Max(0, Height + Roof - Sight)));
    }

    protected override void Created()
    {
        // Must be read before the first RefreshLevelMap, which moves the board through Offset.
        _rest = board.AnchoredPosition.Y;
        Listen<int>(SnakesMsg.Rolled, pips => Run(PlayerMove(pips)));
        Listen<bool>(SnakesMsg.Snakes, SetSnakePathVisiable);
        Listen(SnakesMsg.Status, RefreshLevelMap);
        RefreshLevelMap();
    }

    /// <summary>Sites far out of sight rest.</summary>
    protected override void Update()
    {
        // Half the view is 320, so a row is switched on about 240 units before its middle scrolls
        // into sight.
        var middle = Offset + Sight / 2;
        for (var i = 0; i < mapNodeList.Count; i++)
            mapNodeList[i].ActiveSelf = MathF.Abs((i / 10 + 0.5f) * Row - middle) < 560;
    }

    public void RefreshLevelMap()
    {
        // A redraw during a move would shift the piece and replace the boxes that the running
        // coroutine works with.
        if (Temple.IsMoving) return;
        Temple.RequestSyncLimitBoxEndTime();
        // What stood there fades away over another level or part. The same, laid anew, looks as before.
        var last = mapNodeList.Count > 0 && (Temple.mNowLevel, Temple.mNowSite) != (_level, nowNodeIndex)
            ? board.Add("Last") : null;
        // Kept because setting Offset below moves the board and its children; putting it back
        // later leaves the fading level where it was on screen.
        var place = last?.WorldPosition;
        _level = Temple.mNowLevel;
        // Copied to a list first, since moving or destroying the nodes changes the children being
        // walked through.
        foreach (var old in new[] { sitePanel, pathPanel, mAwardPanel }
            .SelectMany(static panel => panel.Children).ToList())
            if (last == null) old.Destroy();
            else old.SetParent(last, keepPlace: true);
        mapNodeList.Clear();
        for (var site = 1; site <= Math.Min(Temple.mLevelSiteCount, SnakeLadderPathNode.MostSites); site++)
        {
            mapNodeList.Add(Put(Templates.Load("SnakesSite")!, sitePanel, site));
            mapNodeList[^1].Get<SnakeLadderPosNode>()!.RefreshMapNode(site, Temple.mNowLevel,
                site == Temple.mLevelSiteCount);
        }
        RefreshSnakeLadderAward();
        RefreshSnakeLadderPath();
        MonoFun.SetRectTransformHeight(board.Find("Wall"), Height);
        MonoFun.SetRectTransformPosY(board.Find("Roof"), Height);
        board.Find("LevelEnd")!.LocalPosition = CreateSnakeLadderMapData.Place(mapNodeList.Count);

        nowNodeIndex = Temple.mNowSite;
        // A scroll still running would overwrite the offset set next.
        _scroll?.Kill();
        Offset = OffsetOf(nowNodeIndex);
        // Before the first site the piece stands one column to the left of the place computed for
        // 0.
        mSnakeLadderPlayer.Node.LocalPosition =
            CreateSnakeLadderMapData.Place(nowNodeIndex)
                - new Vector2(nowNodeIndex == 0 ? CreateSnakeLadderMapData.Column : 0, 0);
        if (last == null) return;
        (last.WorldPosition, last.SiblingIndex) = (place!.Value, mSnakeLadderPlayer.Node.SiblingIndex);
        var group = last.Add<Engine.Graphics.Group>();
        Tween.Run(1f, 0f, 0.25, alpha => group.Alpha = alpha, end: last.Destroy, owner: group);
    }

    void RefreshSnakeLadderAward()
    {
        _boxes.Clear();
        // Boxes on sites without a stone are left out, so this has to run after mapNodeList is
        // filled.
        foreach (var (site, kind) in Temple.mTreasureBoxDict.Where(box => box.Key >= 1 && box.Key <= mapNodeList.Count))
        {
            // The two named kinds become part of the template's name, as in "SnakesLimitBox";
            // unlisted kinds get the normal box.
            var screen = kind switch
            {
                "HighBox" or "LimitBox" => "Snakes" + kind,
                SnakeLadderGameNodeItemUIAwardPanel.Plane => "SnakesPlaneBox",
                _ => "SnakesNormalBox",
            };
            _boxes[site] = Put(Templates.Load(screen)!, mAwardPanel, site).Get<SnakeLadderGameNodeItemUIAwardPanel>()!;
        }
    }

    void RefreshSnakeLadderPath()
    {
        mSnakePathList.Clear();
        foreach (var path in Temple.mPathList)
        {
            var graphic = Put(CreateSnakeLadderMapData.Draw(path), pathPanel, path.begin);
            if (path.IsSnake) mSnakePathList.Add(graphic);
        }
        // New graphics must follow the buff again. PlayerMove also reads their ActiveSelf, to tell
        // a snake held off by the helmet from one that is hidden.
        SetSnakePathVisiable(!BuffDataManager.Instance.CheckBuffExistByKey(SnakeLadderGameManager.SnakeRemover));
    }

    public void SetSnakePathVisiable(bool visible) => mSnakePathList.ForEach(snake => snake.ActiveSelf = visible);

    /// <summary>
    /// Starts from wherever the board is now, so a scroll cut short or a drag goes on without a
    /// leap.
    /// </summary>
    public void RefreshMapPanelOffset(int site, float duration)
    {
        _scroll?.Kill();
        _scroll = Tween.Run(Offset, OffsetOf(site), duration, offset => Offset = offset, ActionCurve.Linear,
            owner: this);
    }

    /// <summary>The player may look round while there is no die to roll.</summary>
    public void OnDrag(Touch touch)
    {
        if (!Temple.IsRequesting && !Temple.HasGameCard()) Offset -= touch.Delta.Y;
    }

    /// <summary>
    /// Whole rows below the site, less two: site 35 gives 34 / 10 = 3, then 3 - 2 = 1 row. Sites up
    /// to 30 give 0 or less, so the board stays at rest.
    /// </summary>
    float OffsetOf(int site) =>
        Math.Clamp(((site - 1) / 10 - RowsBelow) * Row, 0, Math.Max(0, Height + Roof - Sight));

    static Node Put(Node thing, Node panel, int site)
    {
        panel.Add(thing).LocalPosition = CreateSnakeLadderMapData.Place(site);
        return thing;
    }
}
