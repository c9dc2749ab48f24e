/*
 * Draws the board from the manager's state and keeps track of what lies on it. Started lays the
 * stones, makes the coins and marks, and calls Redraw, which also answers a new round or a change
 * of status by clearing everything and building it again. Between redraws, messages change single
 * nodes through _things, which maps a node to the thing on it. Moves and trips end in
 * OnPlayerMoveEnd, which brings marks, masks, progress and controls into line with nowNodeIndex.
 */
using Engine.Animation;

namespace Events.TreasureHunt;

/// <summary>The board: what lies on its nodes, the chest slots, and the marks on the next eight nodes.</summary>
public sealed partial class TreasureHunterGameMainPanel : Component
{
    const string Map = "ContentPanel/Scroll/Viewport/Content";

    [Child("ContentPanel/Scroll")] ScrollView mScrollRect = null!;
    [Child(Map)] Node mContent = null!;
    [Child(Map + "/PosNodePanel")] TreasureHunterGamePosNodePanel nodes = null!;
    [Child(Map + "/Awards")] Node mAwardParent = null!;
    [Child(Map + "/AwardsAhead")] Node mAwardParentUpMask = null!;
    [Child(Map + "/Piece")] VirtualPlayer mTreasureHunter = null!;
    [Child(Map + "/Start")] Node start = null!;
    [Child("Top/Prize/Slider")] SmoothBar progress = null!;

    /// <summary>The reward, box or clown on each node.</summary>
    readonly Dictionary<int, Node> _things = [];

    /// <summary>
    /// In the marks and the coins, index i belongs to the node i + 1 steps ahead of the piece.
    /// </summary>
    List<TreasureHunterGameChestSlotUI> mTreasureHunterGameChestSlotUI = [];
    List<TreasureHunterGameCandidateNodeUI> mTreasureHunterGameCandidateNodeUIList = [];
    List<Node> _coins = [];

    /// <summary>Where the piece is shown.</summary>
    public int nowNodeIndex { get; private set; }

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;
    /// <summary>
    /// Zero until Started has laid the stones; Redraw does nothing before that.
    /// </summary>
    int mEndNode => nodes.Stones.Count;

    protected override void Created()
    {
        // The numbers sent along aren't used: PlayerMove works out the distance from the manager's
        // node.
        Listen<bool, int>(HuntMsg.Rolled, (_, _) => Run(PlayerMove()));
        Listen<int>(HuntMsg.PastClown, _ => Run(PlayerMove()));
        Listen<int, string>(HuntMsg.NewBox, OnAddServerTreasureBoxMsg);
        Listen<int>(HuntMsg.Upgraded, OnRefreshUpgradeTreasureBoxMsg);
        Listen<int>(HuntMsg.BoxBought, node => Take(node)?.Destroy());
        Listen(HuntMsg.ChoiceBegin, OnMagicBuffSelectOnePosNodeBeginMsg);
        Listen(HuntMsg.ChoiceEnd, () =>
        {
            mContent.Get<Animator>("BlackMask")!.Trigger("hide");
            mTreasureHunter.PlayAnimation("idle");
        });
        Listen(HuntMsg.NewRound, Redraw);
        Listen(HuntMsg.Status, Redraw);
    }

    /// <summary>By now the window has its size, and all pieces are made.</summary>
    protected override void Started()
    {
        Hunt.Board = this;
        nodes.Lay(Hunt.NodeCount, mContent);
        mTreasureHunterGameChestSlotUI = Node.GetAllBelow<TreasureHunterGameChestSlotUI>();
        mTreasureHunterGameCandidateNodeUIList = [.. Copies("Candidate", "Candidates")
            .Select(static made => made.Get<TreasureHunterGameCandidateNodeUI>()!)];
        _coins = [.. Copies("Coin", "Coins")];
        Redraw();
    }

    /// <summary>
    /// Runs anew each time it is gone through and makes new nodes, so callers must put the result
    /// in a list once.
    /// </summary>
    IEnumerable<Node> Copies(string template, string layer) =>
        Enumerable.Range(0, TreasureHunterGameManager.Reach).Select(_ => Make(template, mContent.Find(layer)!));

    Node Make(string template, Node parent) => parent.Add(Copy.Of(Node.Find("HidePanel/" + template)!));
    /// <summary>
    /// Takes any number: 0 is the start, node 1 is Stones[0], and a node past the end gives the
    /// last stone, which the marks rely on near the goal.
    /// </summary>
    Node Stone(int node) => node < 1 ? start : nodes.Stones[Math.Min(node, mEndNode) - 1];

    /// <summary>
    /// Shows the manager's state, whatever was going on: at the start, in a new round, after falling out of step.
    /// </summary>
    void Redraw()
    {
        if (mEndNode == 0) return;
        // A walk or trip left running would go on moving the piece and taking things from the new
        // board.
        StopAll();
        // Must go with StopAll: a trip left over would keep the count from being one, and Visit
        // would start no Travel again.
        _trips.Clear();
        // Ends a choice that was under way, so that the mask goes and the piece is idle.
        Stage.Bus.Send(HuntMsg.ChoiceEnd);
        foreach (var node in _things.Keys.ToList()) Take(node)!.Destroy();
        foreach (var coin in _coins) coin.ActiveSelf = false;
        nowNodeIndex = Hunt.mNowNode;
        mTreasureHunter.StandOn(Stone(nowNodeIndex));
        nodes.MarkWay(nowNodeIndex);
        // Comes before anything is placed, because Place copies from the stone whether a thing is
        // visible.
        ResetMapPanelOffset();
        for (var node = 1; node <= mEndNode; node++)
        {
            // Each node gets one thing at most: none if it was collected, else a box before a
            // clown, and a clown before a reward.
            if (Hunt.HasGotAward(node)) continue;
            if (Hunt.GetTreasureBoxTypeByPosNode(node) is { } type) PlaceBox(node, type);
            else if (Hunt.mPosClownDict.ContainsKey(node)) Place(node, "Clown");
            else if (Hunt.mPosRewardObjectDict.TryGetValue(node, out var reward))
                Place(node, "Award").Get<TreasureHunterGameAwardNodeUI>()!
                    .InitTreasureHunterGameAwardNodeUI(node, reward);
        }
        foreach (var slot in mTreasureHunterGameChestSlotUI) Fill(slot);
        nodes.Goal.Get<PlayAnimationMono>()!.PlayAnimation("idle");
        OnPlayerMoveEnd();
        this.LeadOn(0.5, CheckFinalAward);
        // Takes up a move that a clown had stopped, if he has paid but the piece hasn't gone on
        // yet.
        Hunt.CheckClownTreasureBoxCollectEnd();
    }

    /// <summary>
    /// The node must be free: a second thing would replace the first in _things and leave it on the
    /// board with nothing to remove it.
    /// </summary>
    Node Place(int node, string template)
    {
        var thing = Copy.Of(Node.Find("HidePanel/" + template)!);
        (thing.Name, thing.ActiveSelf) = (FormattableString.Invariant($"{template}_{node}"), Stone(node).ActiveSelf);
        mAwardParent.Add(thing).WorldPosition = Stone(node).WorldPosition;
        return _things[node] = thing;
    }

    /// <summary>Null for a type that this game doesn't know.</summary>
    string? BoxTemplate(string type) => type.Replace("TreasureHunterGameBox", "TreasureBox") is { Length: > 0 } name
        && Node.Find("HidePanel/" + name) != null ? name : null;

    TreasureHunterGameTreasureBoxUI? PlaceBox(int node, string type)
    {
        // A box for a taken node or of an unknown type is left out. "TreasureHunterGameBoxA" uses
        // the template "TreasureBoxA".
        if (_things.ContainsKey(node) || BoxTemplate(type) is not { } template) return null;
        var box = Place(node, template).Get<TreasureHunterGameTreasureBoxUI>()!;
        box.InitTreasureHunterGameTreasureBoxUI(node, Hunt.CheckUpgradeTreasureBoxByPosNode(node));
        return box;
    }

    /// <summary>
    /// Takes the thing out of the record but not off the board: the caller must destroy it or let
    /// it fly. Null if the node was empty.
    /// </summary>
    Node? Take(int node) => _things.Remove(node, out var thing) ? thing : null;

    void Fill(TreasureHunterGameChestSlotUI slot)
    {
        // The old box goes at once, so that the slot doesn't hold two when the new one is made
        // below. A slot without a record, or with an unknown type, ends up as "off".
        slot.Node.GetBelow<TreasureHunterGameTreasureBoxUI>()?.Node.DestroyNow();
        var record = Hunt.GetTreasureBoxCollectedBySotIndex(slot.mSlotIndex);
        if (record == null || BoxTemplate(record.mTreasureBoxType) is not { } template) slot.PlayAnimation("off");
        else Make(template, slot.Node).Get<TreasureHunterGameTreasureBoxUI>()!.Bind(slot, record);
    }

    /// <summary>Marks the next eight nodes, lifts what lies on them above the mask, and frees the controls.</summary>
    void OnPlayerMoveEnd()
    {
        // Puts back what the last call lifted, from a copy of the list, since SetParent changes
        // the children.
        foreach (var thing in mAwardParentUpMask.Children.ToArray()) thing.SetParent(mAwardParent, keepPlace: true);
        foreach (var (i, candidate) in mTreasureHunterGameCandidateNodeUIList.Index())
        {
            // With the piece on node 12 the eight marks go to nodes 13 to 20. The goal and what
            // would lie past it get none.
            var node = nowNodeIndex + 1 + i;
            var thing = _things.GetValueOrDefault(node);
            thing?.SetParent(mAwardParentUpMask, keepPlace: true);
            candidate.Node.ActiveSelf = node < mEndNode;
            candidate.RefreshNodeData(node, i + 1, Stone(node), taken: thing != null);
        }
        // The cast keeps the fraction: node 10 of 40 is 0.25, where whole numbers would give 0.
        progress.SetValueSmooth((float)nowNodeIndex / mEndNode);
        progress.Node.Write("Text", $"{nowNodeIndex} / {mEndNode}");
        SetBlcakPanelList(false);
    }

    /// <summary>Keeps hands off the ledge and the map.</summary>
    /// <param name="canLeave">The close button stays.</param>
    public void SetBlcakPanelList(bool flag, bool canLeave = true)
    {
        Node.Switch("Ledge/Block", flag);
        // Set on every call, whatever the flag: a call that leaves canLeave out brings the close
        // button back.
        Node.Switch("Top/BtnClose", canLeave);
        mScrollRect.CanDrag = !flag;
    }

    /// <summary>
    /// True from when the great chest opens until the manager reports its end. The end of a move, a
    /// redraw and a tap on the roll button can all ask for it, and this keeps it from opening
    /// twice.
    /// </summary>
    bool _finalShows;

    public void CheckFinalAward()
    {
        if (_finalShows) return;
        Hunt.CheckFinalAward(() =>
        {
            _finalShows = true;
            nodes.Goal.Get<PlayAnimationMono>()!.PlayAnimation("open");
            Hunt.PlaySound("treasure");
        }, () => _finalShows = false);
    }
}
