using System.Collections;
using Engine.Animation;
using Events.Album.Book;

namespace Events.Album.Spin;

/// <summary>A small machine that lucky cards pay for. Its wins gather in a tray until the player collects them.</summary>
public sealed class BrixaCardLuckySpinDialog : UIDialog
{
    public const int Batch = 100;

    [Child("ContentPanel/Reels")] LuckyReel[] reels = [];
    [Child("ContentPanel/BtnSpin")] BrixaCardSpinButton button = null!;

    LuckyPrize _tray;
    bool _busy, _hurried;

    static BrixaCardGameManager Album => BrixaCardGameManager.Instance;
    static int Left => Album.Season.LuckySpinNum;

    public override void InitUI()
    {
        base.InitUI();
        var symbols = Album.Season.LuckySymbols;
        var pictures = symbols.ConvertAll(static symbol => DictionaryUtil.GetDictStringByKey(symbol, "Picture"));
        foreach (var (i, reel) in reels.Index()) reel.Fill(pictures, i);
        foreach (var (symbol, picture) in symbols.Zip(pictures))
        {
            var row = Node.Spawn("ContentPanel/Pays", "BrixaCardLuckyPay");
            row.Paint("Icon", picture);
            var (pair, three) = (DictionaryUtil.GetIntByKey(symbol, "Pair"), DictionaryUtil.GetIntByKey(symbol, "Three"));
            row.Put("Text", $"2× {Pay(pair)}\n3× {Pay(three)}");
        }
        button.Spin = Spin;
        Node.Tap("ContentPanel/SpinAll", () => Album.OpenDialog("BrixaCardLuckySpinAllDialog", init: ask =>
            ask.Node.Tap("ContentPanel/BtnAccept", () => ((UIDialog)ask).CloseThen(() => SpinMultiple(Left)))));
        Node.Tap("ContentPanel/Spin100", () => SpinMultiple(Batch));
        Node.Tap("ContentPanel/CheckPrize", () => CheckPrize(again: false));
        Node.Tap("ContentPanel/BtnInfo", () =>
            Album.Open<BrixaCardsRulesDialog>(static rules => rules.InitBrixaCardsRules(BrixaCardsRulesDialog.LuckySpinPage)));
        Listen(AlbumMsg.Changed, () =>
        {
            if (!_busy) ShowState();
        });
        AddCloseOnClick(() => Later.After(Clock.Step, Settle));
        ShowState();
    }

    static string Pay(int win) => win > 9999 ? "GOLD PACK" : win > 999 ? "PACK"
        : Utilities.AbbreviateNumberWithOneF(win * UserProfile.Instance.timelyBonus);

    void ShowState()
    {
        Node.Put("ContentPanel/SpinLeftText", AlbumViews.Spins(Left - (_busy && Left > 0 ? 1 : 0)) + " LEFT");
        Node.Show("ContentPanel/Spin100", Left >= Batch);
        Node.Enable("ContentPanel/Spin100", !_busy);
        Node.Enable("ContentPanel/SpinAll", !_busy && Left > 0);
        Node.Enable("ContentPanel/CheckPrize", !_busy && !_tray.IsEmpty);
        button.Interactable = _busy || Left > 0;
        BrixaCardLuckySpinCreatJobDialog.Fill(Node.Find("ContentPanel/Tray")!, _tray, showsEmpty: true);
    }

    void Spin()
    {
        if (_busy) _hurried = true;
        else if (Left > 0) Run(Play(1));
    }

    void SpinMultiple(int times)
    {
        if (!Destroyed && !_busy && times > 0 && times <= Left) Run(Play(times));
    }

    IEnumerator Play(int times)
    {
        (_busy, _hurried) = (true, false);
        ShowState();
        Node.Show("ContentPanel/WinPanel", false);
        AlbumViews.Sound("Spin");
        foreach (var reel in reels) reel.Start();
        var (answered, result) = (false, (Dict?)null);
        Album.Ask(AddCoinType.brixaCardLuckSpin, new() { ["LuckySpinNum"] = (long)times }, reply =>
        {
            (answered, result) = (true, DictionaryUtil.GetDictionaryValue(reply, "LuckySpin"));
            _tray += LuckyPrize.Of(result);
        });
        yield return Wait.Seconds(0.6);
        yield return Wait.Until(() => answered);

        // After a failure the reels come to rest on a line that wins nothing.
        var line = DictionaryUtil.GetListValue(result, "Line");
        foreach (var (i, reel) in reels.Index())
        {
            reel.StopAt(line == null ? i : Utilities.CastValueInt(line[i]), 0.5);
            if (!_hurried) yield return Wait.Seconds(0.3);
        }
        yield return Wait.Seconds(_hurried ? 0.55 : 0.25);
        _busy = false;
        ShowState();
        if (result != null && times > 1) CheckPrize(again: Left >= Batch);
        else if (result != null) ShowWin(LuckyPrize.Of(result));

        if (result == null || Left == 0) button.IsAuto = false;
        yield return Wait.Seconds(Left == 0 ? 2 : 1);
        if (button.IsAuto && !_busy) Spin();
        else if (times == 1 && Left == 0 && DialogManager.Instance.Showing[^1] == this) Close();
    }

    void ShowWin(LuckyPrize win)
    {
        AlbumViews.Sound(win.Coins > 0 ? "CoinCollect" : "card_rare");
        Node.Put("ContentPanel/WinPanel/CoinsText", win.Gold > 0 ? "GOLD PACK!" : win.Normal > 0 ? "CARD PACK!" : AlbumViews.Coins(win.Coins));
        Node.Show("ContentPanel/WinPanel", true);
        Node.Find("ContentPanel/WinPanel")!.Pop();
        Node.Get<Particles>("ContentPanel/Sparks")?.Emit(win.Coins > 0 ? 14 : 50);
    }

    void CheckPrize(bool again) => Album.Open<BrixaCardLuckySpinCreatJobDialog>(result => result.BrixaCardLuckySpinCreatJobInit(_tray, () =>
    {
        _tray = default;
        if (!Destroyed) ShowState();
    }, again ? () => SpinMultiple(Batch) : null, canWait: true));

    void Settle()
    {
        if (_tray.IsEmpty) BrixaCardGameManager.ShowWaiting();
        else Album.Open<BrixaCardLuckySpinCreatJobDialog>(result => result.BrixaCardLuckySpinCreatJobInit(_tray));
    }
}
