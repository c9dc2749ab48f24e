/*
 * Plays one turn of a star wheel. BrixaCardsStarWheelInit puts the coins and extra prizes on the
 * wedges and wires the buttons. Turn sends the price, the banked stars and the card copies, then
 * rolls the wheel to the index in the reply. After the roll, ShowWin brings up the win panel,
 * whose collect button starts the coins flying and closes the dialog.
 */
using Engine.Animation;
using Events.Album.Model;
using Game.Slots.Data;

namespace Events.Album.Wheel;

/// <summary>Turns a star wheel to the wedge that the server has drawn.</summary>
public sealed class BrixaCardsStarWheelDialog : UIDialog
{
    const string Spin = "ContentPanel/BtnSpin", Collect = "WinPanel/BtnCollect";
    const int FlyingCoins = 20;

    [Child("ContentPanel/Wheel/Turning")] WheelController_Long wheelController = null!;

    Dictionary<int, AwardNode> _extras = [];

    public void BrixaCardsStarWheelInit(BrixaCardStarWheel wheel, StarSelection selection)
    {
        _extras = wheel.Extras;
        wheelController.SetWheelData(new RandomStrip<long>(
            [.. wheel.Coins.Select(object? (coins) => new Dict { ["Value"] = coins, ["Weight"] = 1L })]),
            1, static (label, coins) => label.Text = Utilities.AbbreviateNumberWithOneF(coins));
        // The keys are wedge positions and must lie within the face's Items; ShowWin finds the
        // prize again by the same key.
        foreach (var (index, extra) in _extras)
            wheelController.Get<WheelFace>()!.Items[index].Paint("Icon", extra.Picture);
        Node.Write("ContentPanel/UpToCoins", $"WIN UP TO {wheel.GetBestCoinsText()} COINS");
        Node.Write("ContentPanel/Price/Text", $"{wheel.starCount}");
        Node.OnTap(Spin, () => Turn(wheel, selection));
        Node.OnTap(Collect, () =>
        {
            // Disabled at once, so that a second tap can't send the coins flying again before the
            // dialog closes.
            Node.Enable(Collect, false);
            Stage.Bus.Send(AddAmount.CollectBonus, Node.Find(Collect)!, PathType.Position, FlyingCoins);
            this.After(1.2, ForceClose);
        });
        AddCloseOnClick(static () => UserProfile.Instance.JustSendMessage());
        AfterClose(BrixaCardGameManager.ShowWaiting);
    }

    void Turn(BrixaCardStarWheel wheel, StarSelection selection)
    {
        // Spin, close and back go off before the request leaves, so one selection isn't sent twice
        // and the dialog isn't left in mid-turn.
        Offer(false);
        // Copies names a card once per copy, so three copies of one card make three entries in
        // cardList.
        var body = new Dict
        {
            ["starCount"] = (long)wheel.starCount, ["HistoryBrixaCardStar"] = (long)selection.Banked,
            ["cardList"] = selection.Copies.Select(object? (card) => card.AsEntry()).ToList(),
        };
        BrixaCardGameManager.Instance.Ask(AddCoinType.brixaCardWheel, body, reply =>
        {
            if (Destroyed) return;
            // Without a result there is no wedge to turn to, so the controls come back for another
            // try.
            if (DictionaryUtil.GetDictionaryValue(reply, "StarWheel") is not { } result)
            {
                Offer(true);
                return;
            }
            DialogManager.Close<BrixaCardsStarBonusDialog>();
            var (index, coins) =
                (DictionaryUtil.GetIntByKey(result, "Index"), DictionaryUtil.GetLongByKey(result, "Coins"));
            wheelController.OnInitGameConfig(null, () => this.After(0.8, () => ShowWin(index, coins)), null);
            wheelController.SetData(coins, index);
            wheelController.StartRoll();
        });
    }

    void Offer(bool on)
    {
        Node.Enable(Spin, on);
        Node.Switch("ContentPanel/BtnClose", on);
        bResponseBackButton = on;
    }

    void ShowWin(int index, long coins)
    {
        AlbumViews.Sound("award");
        Fade.Out(Node.Find("ContentPanel"));
        Node.Switch("WinPanel", true);
        Node.Find("WinPanel")!.Pop();
        Node.Write("WinPanel/CoinsText", $"YOU WON {AlbumViews.Coins(coins)} COINS");
        var won = AlbumViews.Award("Coins", coins);
        // The coins are shown for every wedge; an extra joins them only if the drawn index has
        // one.
        AwardRow.Fill(Node, "WinPanel/AwardPanel", _extras.TryGetValue(index, out var extra) ? [won, extra] : [won]);
    }
}
