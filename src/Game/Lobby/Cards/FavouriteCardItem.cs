/*
 * Draws the favourites as one row of the lobby's list. RefreshUI reads the names into _machines,
 * from which the portraits, the cards and the widths are all counted. OnExpandBtnClicked hands the
 * names to the list to leave out, then runs one tween that drives SetWidth between 0 and 1 and
 * reports each new width to the list. The node must carry a ListRow that is in a list, as the
 * toggle uses both unchecked.
 */
using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>The favourites: a narrow strip that widens and lets their cards slide out.</summary>
public sealed class FavouriteCardItem : LoopCardScrollItemUI
{
    [Child("View")] Node view = null!;
    [Child("View/ContentPanel")] Node mExpandContent = null!;
    [Child("HidePanel/MachineItem")] Node template = null!;
    [Child("BtnMost")] Button BtnMost = null!;
    [Child("BtnMost/Arrow/Icon")] Node arrow = null!;
    [Child("BtnMost/Heroes")] Node heroes = null!;

    readonly List<string> _machines = [];
    /// <summary>
    /// True from a toggle until its tween ends; both buttons ignore taps meanwhile.
    /// </summary>
    bool isMoving;

    public ActionCurve OpenActionCurve = ActionCurve.EaseOutQuart, CloseActionCurve = ActionCurve.EaseInOutQuart;

    /// <summary>Of the closed strip, and what each card adds.</summary>
    public float defaultDis = 76, CardWidth = 316;

    /// <summary>What stays free left of the open strip, for the list's arrow.</summary>
    public float ArrowRoom = 76;

    public float OpenTime = 0.7f, CloseTime = 0.45f;

    public bool mIsExpand { get; private set; }

    protected override void Created()
    {
        BtnMost.Clicked.Add(OnExpandBtnClicked);
        MonoFun.FindButtonAndSetOnClick(BtnMost.Node, "BtnOnly", () =>
        {
            if (!isMoving) Node.GetAbove<LobbyCardScrollViewNew>()?.SwitchToLobbyFavourite();
        });
    }

    public override void RefreshUI(LoopCardScrollItem[] entries, int index)
    {
        var manager = LobbyModelCardManager.Instance;
        _machines.Clear();
        _machines.AddRange(manager.GetFavouriteMachine().Take(manager.GetFavouriteCount())
            .Where(static m => DataConfigManager.GetInstance().CheckMachineInSlotInfo(m)));
        for (var i = 0; i < heroes.Children.Count; i++)
        {
            heroes.Children[i].ActiveSelf = i < _machines.Count;
            if (i < _machines.Count)
                MonoFun.SetImage_Texture(heroes.Children[i].Get<Image>(), MachineArt.Of(_machines[i]).Picture(0));
        }
        if (mIsExpand) InitMachines();
        SetWidth(mIsExpand ? 1 : 0);
    }

    public void OnExpandBtnClicked()
    {
        if (isMoving) return;
        isMoving = true;
        mIsExpand = !mIsExpand;
        Node.GetAbove<LobbyCardScrollViewNew>()?.LeaveOut(mIsExpand ? _machines : []);
        if (mIsExpand) InitMachines();
        // The cards must be visible while sliding in either direction; the tween's end hides them
        // if the strip was closed.
        mExpandContent.ActiveSelf = true;
        var (from, to) = mIsExpand ? (0f, 1f) : (1f, 0f);
        var list = Get<ListRow>()!.List!;
        // A list still gliding would work against the offset set below. The strip's starting width
        // is applied and reported before the list's places are read.
        list.Stop();
        SetWidth(from);
        list.Resized(Get<ListRow>()!.Index);
        // The strip moves to the left edge, so that there is room for its cards.
        var (start, place) = (list.Offset,
            mIsExpand ? Math.Max(0, list.PlaceOf(Get<ListRow>()!.Index) - ArrowRoom) : list.Offset);
        Tween.Run(from, to, mIsExpand ? OpenTime : CloseTime, part =>
        {
            SetWidth(part);
            list.Resized(Get<ListRow>()!.Index);
            // MaxOffset is read at each step because the strip's width is changing. Closing leaves
            // the offset alone.
            if (mIsExpand) list.Offset = start + (Math.Min(place, list.MaxOffset) - start) * part;
        }, mIsExpand ? OpenActionCurve : CloseActionCurve, end: () =>
        {
            isMoving = false;
            mExpandContent.ActiveSelf = mIsExpand;
        }, owner: this);
    }

    /// <summary>
    /// Takes 0 for closed and 1 for open. With three cards of 316, cards is 948; at 0.5 the strip
    /// is 76 + 474 = 550 wide, the view 474, and the content stands at -474, so the cards slide out
    /// from the left.
    /// </summary>
    void SetWidth(float open)
    {
        var cards = CardWidth * _machines.Count;
        Node.SizeDelta = Node.SizeDelta with { X = defaultDis + cards * open };
        view.SizeDelta = view.SizeDelta with { X = cards * open };
        mExpandContent.AnchoredPosition = new(cards * (open - 1), mExpandContent.AnchoredPosition.Y);
        // At rest the cards' glow reaches beyond the strip.
        view.Get<Mask>()!.Enabled = open < 1;
        arrow.Rotation = 180 * open;
    }

    void InitMachines()
    {
        // Cards are made only when there are too few and are then reused; the loop below hides the
        // surplus.
        while (mExpandContent.Children.Count < _machines.Count)
        {
            var made = Copy.Of(template);
            mExpandContent.Add(made);
            // The count already includes the new card, hence the minus one: the first stands at 0,
            // the second at 316.
            made.Box(CardWidth * (mExpandContent.Children.Count - 1), 0, CardWidth, view.Size.Y);
            made.ActiveSelf = true;
        }
        for (var i = 0; i < mExpandContent.Children.Count; i++)
        {
            var card = mExpandContent.Children[i];
            card.ActiveSelf = i < _machines.Count;
            if (i < _machines.Count)
                card.GetBelow<CardContainerNew>()!.Show(DataConfigManager.GetInstance()
                    .GetSlotMachineConfigByName(_machines[i])!);
        }
    }
}
