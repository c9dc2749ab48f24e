using System.Numerics;
using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>The lobby's machines, in columns from left to right.</summary>
public sealed class LobbyCardScrollViewNew : Component, IWheelTarget
{
    public const string OnMoveMachineCardMsg = "OnMoveMachineCardMsg";

    const float Away = 90;

    const string OffsetKey = "CurrentMachineOffset", MachineKey = "CurrentMachine";

    readonly LobbyCardLoopItemData mLobbyCardLoopItemData = new();
    readonly FavouriteCardLoopItem mFavouriteCardLoopItem = new();
    LobbyCardLoopItemDataBase _data = null!, _next = null!;
    Motion? _turning, _exchange;
    Pose _pose = null!;

    /// <summary>The list's offset when a card was tapped.</summary>
    float _tappedAt = float.NaN;

    /// <summary>The frame in which machines went or came back: the others fade in at their new places.</summary>
    long _closesUp = -9;

    [Child("List")] ListView mLoopListView = null!;
    [Child("BtnNext")] Button? next = null;
    [Child("BtnBack")] Button? back = null;

    public LobbyCardLoopItemDataBase mLobbyCardLoopItemDataBase => _data;

    protected override void Created()
    {
        _data = mLobbyCardLoopItemData;
        _pose = mLoopListView.Node.AddPose();
        next?.Clicked.Add(() => Turn(1));
        back?.Clicked.Add(() => Turn(-1));
        Listen("OnSceneInit", SwitchToLobbyMain);
        Listen(CarouselAdUnitItem.RefreshAds, RefreshAdsItem);
        Listen(TopperPanel.ClickLobbyBtnGoHomeMsg, LeaveFavourites);
        Listen(OnMoveMachineCardMsg, OnMoveMachineCard);
    }

    /// <summary>An event's door leads to a machine too: the way back ends where the player stood.</summary>
    protected override void Gone()
    {
        var (list, columns, offset) = (mLoopListView, _data.Columns, mLoopListView.Offset);
        if (!list.Filled || offset == _tappedAt) return;
        var first = _data != mLobbyCardLoopItemData || offset < 8 ? -1 : Enumerable.Range(0, columns.Count)
            .FirstOrDefault(i => columns[i][0] is SlotLoopCardScrollItem && list.PlaceOf(i) >= offset, -1);
        if (first < 0) Note("", 0);
        else Note(((SlotLoopCardScrollItem)columns[first][0]).mMachineConfig.name, list.PlaceOf(first) - offset);
    }

    protected override void LateUpdate()
    {
        if (!mLoopListView.Filled) return;
        // A few pixels less, so that a list at its end doesn't ask for more.
        if (next != null) next.Node.ActiveSelf = mLoopListView.Offset < mLoopListView.MaxOffset - 8;
        if (back != null) back.Node.ActiveSelf = mLoopListView.Offset > 8;
    }

    /// <summary>Over the arrows too, where the pointer rests after a click.</summary>
    bool IWheelTarget.OnWheel(Vector2 turn) => mLoopListView.OnWheel(turn);

    public void SwitchToLobbyMain() => Switch(mLobbyCardLoopItemData);

    /// <summary>The favourites alone; the home button in the upper bar leads back.</summary>
    public void SwitchToLobbyFavourite()
    {
        Exchange(mFavouriteCardLoopItem, 1);
        Stage.Bus.Send(TopperPanel.ShowLobbyHomePanelMsg);
    }

    void LeaveFavourites()
    {
        if (_next != mFavouriteCardLoopItem) return;
        Exchange(mLobbyCardLoopItemData, -1);
        Stage.Bus.Send(TopperPanel.HideLobbyHomePanelMsg);
    }

    /// <summary>Banners have come or gone.</summary>
    public void RefreshAdsItem()
    {
        if (_data != mLobbyCardLoopItemData || !mLoopListView.Filled) return;
        _data.InitLoopCardScrollItem();
        mLoopListView.SetCount(_data.Columns.Count);
        mLoopListView.Refresh();
    }

    /// <summary>Takes the machines that the open favourites show out of the list, and puts all others back.</summary>
    public void LeaveOut(IEnumerable<string> machines)
    {
        mLobbyCardLoopItemData.LeftOut = [.. machines];
        _closesUp = Stage.Clock.Frame;
        RefreshAdsItem();
    }

    /// <summary>Notes where a card was tapped, for the way back. From the favourites it leads to their strip.</summary>
    public void Remember(CardContainerNew card)
    {
        if (card.Node.GetAbove<ListRow>() is not { } row) return;
        _tappedAt = mLoopListView.Offset;
        var isFavourite = _data == mFavouriteCardLoopItem || row.Get<FavouriteCardItem>() != null;
        if (isFavourite) Note("", 0);
        else Note(card.machineConfig!.name, mLoopListView.PlaceInView(row));
    }

    /// <summary>Keeps a machine, and how far its card stands in the view; without one, the list's start.</summary>
    void Note(string machine, float place)
    {
        // The first one goes back to its own place, maybe far along, as soon as another is played.
        var isFirst = DataConfigManager.GetInstance().slotOrderMachineConfigs.FirstOrDefault()?.name == machine;
        SharedPrefs.SetString(MachineKey, isFirst ? "" : machine);
        SharedPrefs.SetFloat(OffsetKey, isFirst ? -mLoopListView.Offset : place);
    }

    /// <summary>
    /// Back from a machine: the noted card stands where it stood, though the order may have changed since.
    /// </summary>
    public void OnMoveMachineCard()
    {
        var machine = SharedPrefs.GetString(MachineKey);
        var column = _data.Columns.FindIndex(c =>
            c.Any(entry => entry is SlotLoopCardScrollItem card && card.mMachineConfig.name == machine));
        mLoopListView.JumpTo(Math.Max(column, 0), SharedPrefs.GetFloat(OffsetKey));
    }

    /// <summary>The machines leave to one side, and others come in from the other.</summary>
    /// <param name="way">1 for the left.</param>
    void Exchange(LobbyCardLoopItemDataBase data, int way)
    {
        // A quick second tap finds them on their way.
        _exchange?.Kill();
        _next = data;
        var (from, clear) = (_pose.Move.X, _pose.Tint.W);
        _exchange = Tween.Run(0f, 1f, 0.12, part => Shift(float.Lerp(from, -way * Away, part), clear * (1 - part)),
            ActionCurve.EaseInQuad, end: () =>
            {
                Switch(data);
                _exchange = Tween.Run(1f, 0f, 0.25, part => Shift(way * Away * part, 1 - part), owner: this);
            }, owner: this);

        void Shift(float x, float alpha)
        {
            _pose.Move = new(x, 0);
            _pose.Tint = new(1, 1, 1, alpha);
        }
    }

    void Switch(LobbyCardLoopItemDataBase data)
    {
        _data = _next = data;
        data.InitLoopCardScrollItem();
        mLoopListView.Fill(data.Columns.Count, OnGetScrollViewItemUIByIndex);
    }

    ListRow OnGetScrollViewItemUIByIndex(ListView list, int index)
    {
        var column = _data.Columns[index];
        var row = list.NewRow(column[0] switch
        {
            CarouselAdLoopCardScrollItem { nPostion: CarouselAdsPanelMgr.Position } => "CarouselAdsPanel",
            CarouselAdLoopCardScrollItem => "CarouselAdScrollItem",
            FavouriteCardScrollItem => "FavouriteCardItem",
            FavouritesNoteScrollItem => "FavouritesNote",
            SlotLoopCardScrollItem { IsTall: true } => "LobbyCardLargeItem",
            _ => "LobbyCardScrollItem",
        });
        row.Get<LoopCardScrollItemUI>()?.RefreshUI(column, index);
        if (column[0] is SlotLoopCardScrollItem && Stage.Clock.Frame <= _closesUp + 1)
            FadeIn(row.Node.GetOrAdd<Group>());
        return row;
    }

    static void FadeIn(Group group) => Tween.Run(0f, 1f, 0.25, alpha => group.Alpha = alpha, owner: group);

    void Turn(int way)
    {
        _turning?.Finish();
        mLoopListView.Stop();
        var to = Math.Clamp(mLoopListView.Offset + way * mLoopListView.Length * 0.7f, 0, mLoopListView.MaxOffset);
        _turning = Tween.To(() => mLoopListView.Offset, to, 0.45f, offset => mLoopListView.Offset = offset,
            ActionCurve.EaseInOutQuad, owner: this);
    }
}
