/*
 * Runs the lucky spin's rounds: Spin and SpinMultiple both lead to Play, which starts the reels,
 * asks the server for the result and stops them on its line. Prizes add up in _tray, which
 * CheckPrize shows and EmptyTray clears once they are collected; Settle shows what is left after
 * the dialog has closed. _busy keeps rounds from overlapping and blocks closing while one is
 * running. ShowState redraws the counters, buttons and tray, so it must follow each change to
 * these.
 */
using System.Collections;
using Engine.Animation;
using Events.Album.Book;
using Game.Slots.Kit;

namespace Events.Album.Spin;

/// <summary>
/// A small machine that lucky cards pay for. Its wins gather in a tray until the player collects them.
/// </summary>
public sealed class BrixaCardLuckySpinDialog : UIDialog
{
    public const int Batch = 100;

    [Child("ContentPanel/Machine/Reels/ReelsPanel")] InnerMachineController machineController = null!;
    [Child("ContentPanel/BtnSpin")] BrixaCardSpinButton button = null!;

    LuckyPrize _tray;
    bool _busy;
    /// <summary>
    /// Number of the latest round, by which a Play that is still waiting at its end notices that
    /// another has begun.
    /// </summary>
    int _round;

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;
    static int Left => Album.Season.LuckySpinNum;

    public override void InitUI()
    {
        base.InitUI();
        var symbols = Album.Season.LuckySymbols;
        var pictures = symbols.ConvertAll(static symbol => DictionaryUtil.GetDictStringByKey(symbol, "Picture"));
        machineController.Open("VazErod", "lucky-spin", file =>
        {
            var map = DictionaryUtil.GetDictionaryValue(file, "SymbolMaps", "Lines")!;
            // The symbols in the machine's file get the season's pictures by their Index, before
            // the reels use them.
            foreach (var symbol in map.Values.OfType<Dict>())
                symbol["Picture"] = pictures[DictionaryUtil.GetIntByKey(symbol, "Index")];
        });
        Node.Write("ContentPanel/AnyPays", $"ANY OTHER: {Pay(1)}");
        foreach (var (symbol, picture) in symbols.Zip(pictures))
        {
            var row = Node.Spawn("ContentPanel/Pays", "BrixaCardLuckyPay");
            row.Paint("Icon", picture);
            var (pair, three) =
                (DictionaryUtil.GetIntByKey(symbol, "Pair"), DictionaryUtil.GetIntByKey(symbol, "Three"));
            row.Write("Text", pair == three ? $"2× OR 3×\n{Pay(pair)}" : $"2× {Pay(pair)}\n3× {Pay(three)}");
        }
        button.Spin = Spin;
        Node.OnTap("ContentPanel/SpinAll", () => Album.OpenDialog("BrixaCardLuckySpinAllDialog", init: ask =>
            ask.Node.OnTap("ContentPanel/BtnAccept", () => ((UIDialog)ask).CloseThen(() => SpinMultiple(Left)))));
        Node.OnTap("ContentPanel/Spin100", () => SpinMultiple(Batch));
        Node.OnTap("ContentPanel/CheckPrize", () => CheckPrize(again: false));
        Node.OnTap("ContentPanel/BtnInfo", () =>
            Album.Open<BrixaCardsRulesDialog>(static rules =>
                rules.InitBrixaCardsRules(BrixaCardsRulesDialog.LuckySpinPage)));
        Listen(AlbumMsg.Changed, () =>
        {
            if (!_busy) ShowState();
        });
        AfterClose(Settle);
        ShowState();
    }

    /// <summary>
    /// From 10000 a win stands for a gold pack and from 1000 for a card pack; less is coins, times
    /// the player's bonus: 500 with a bonus of 3 shows as 1500.
    /// </summary>
    static string Pay(int win) => win > 9999 ? "GOLD PACK" : win > 999 ? "CARD PACK"
        : Utilities.AbbreviateNumberWithOneF(win * UserProfile.Instance.timelyBonus);

    /// <summary>
    /// The spins being played are taken off the display before the server has answered; with 120
    /// left and 100 playing it says 20.
    /// </summary>
    void ShowState(int playing = 0)
    {
        Node.Write("ContentPanel/SpinLeftText", AlbumViews.Spins(Left - playing) + " LEFT");
        // What is on its way belongs into the tray before that is settled.
        Node.Enable("ContentPanel/BtnClose", bResponseBackButton = !_busy);
        Node.Switch("ContentPanel/Spin100", Left >= Batch);
        Node.Enable("ContentPanel/Spin100", !_busy);
        Node.Enable("ContentPanel/SpinAll", !_busy && Left > 0);
        Node.Enable("ContentPanel/CheckPrize", !_busy && !_tray.IsEmpty);
        // Stays active during a round even when no spins are left, since a tap then stops the
        // reels early.
        button.Interactable = _busy || Left > 0;
        BrixaCardLuckySpinSettlementDialog.Fill(Node.Find("ContentPanel/Tray")!, _tray, showsEmpty: true);
    }

    void Spin()
    {
        if (_busy)
        {
            machineController.fastStop = true;
            machineController.StopRun();
        }
        else if (Left > 0) Run(Play(1));
    }

    void SpinMultiple(int times)
    {
        // Checked again here because the call may come from another dialog's button, when this one
        // has closed or the number of spins has changed.
        if (!Destroyed && !_busy && times > 0 && times <= Left) Run(Play(times));
    }

    IEnumerator Play(int times)
    {
        var round = ++_round;
        _busy = true;
        ShowState(times);
        Node.Switch("ContentPanel/WinPanel", false);
        CloudReport.LogFireBase("SpinClick");
        var (stopped, result) = (false, (Dict?)null);
        machineController.RunOpenEnded(() => stopped = true);
        Album.Ask(AddCoinType.brixaCardLuckSpin, new() { ["LuckySpinNum"] = (long)times }, reply =>
        {
            result = DictionaryUtil.GetDictionaryValue(reply, "LuckySpin");
            _tray += LuckyPrize.Of(result);
            if (Destroyed) return;
            if (stopped)
            {
                // A request that was sent again is answered when the reels stand.
                if (!_busy) ShowState();
                return;
            }
            // After a failure the reels come to rest on a line that wins nothing.
            var line = DictionaryUtil.GetListValue(result, "Line");
            // Without a line each reel stops on the symbol of its own number, so all of them
            // differ.
            machineController.StopOn(reel => line == null ? reel : Utilities.CastValueInt(line[reel]));
        });
        yield return Wait.Until(() => stopped);
        _busy = false;
        ShowState();
        machineController.Get<BrixaCardLuckySpinReelsAnimation>()!.ShowWin(
            DictionaryUtil.GetLongByKey(result, "Points"));
        // A batch goes straight to the prize dialog with the whole tray, and offers another only
        // if 100 spins remain. A single spin shows just its own win.
        if (result != null && times > 1) CheckPrize(again: Left >= Batch);
        else if (result != null) ShowWin(LuckyPrize.Of(result));

        if (result == null || Left == 0) button.IsAuto = false;
        yield return Wait.Seconds(Left == 0 ? 2 : 1);
        // The player has spun again during the wait: the newer round now decides about going on
        // and closing.
        if (round != _round) yield break;
        var isTop = DialogManager.Instance.Showing.LastOrDefault() == this;
        // The player takes his wins, or wants to play all the rest at once.
        button.IsAuto &= isTop;
        // The last single spin closes the dialog by itself, and Settle then shows the tray. With
        // another dialog on top it stays open.
        if (button.IsAuto) Spin();
        else if (times == 1 && Left == 0 && isTop) Close();
    }

    void ShowWin(LuckyPrize win)
    {
        AlbumViews.Sound(win.Coins > 0 ? "CoinCollect" : "card_rare");
        Node.Write("ContentPanel/WinPanel/CoinsText",
            win.Gold > 0 ? "GOLD PACK!" : win.Normal > 0 ? "CARD PACK!" : AlbumViews.Coins(win.Coins));
        Node.Switch("ContentPanel/WinPanel", true);
        Node.Find("ContentPanel/WinPanel")!.Pop();
        Node.Get<Particles>("ContentPanel/Sparks")?.Emit(win.Coins > 0 ? 14 : 50);
    }

    void CheckPrize(bool again) => Album.Open<BrixaCardLuckySpinCreatJobDialog>(result =>
        result.BrixaCardLuckySpinCreatJobInit(_tray, EmptyTray, again ? () => SpinMultiple(Batch) : null));

    void EmptyTray()
    {
        _tray = default;
        if (!Destroyed) ShowState();
    }

    void Settle()
    {
        // Without callbacks the prize counts as settled however its dialog closes, and that dialog
        // calls ShowWaiting itself.
        if (_tray.IsEmpty) BrixaCardGameManager.ShowWaiting();
        else Album.Open<BrixaCardLuckySpinCreatJobDialog>(result => result.BrixaCardLuckySpinCreatJobInit(_tray));
    }
}
