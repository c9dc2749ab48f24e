/*
 * Runs the coin game as a chain of coroutines over the state held by LevelClashManager. Lay sets
 * the board and settles an unbought offer first, then GoOn either allows a pick or ends the game.
 * Pick only sends the place; the result comes back through RefreshLevelClashGame, where
 * RefreshCount starts Reveal, and that returns to GoOn. _picking is true only while a tap may be
 * sent, so each step that animates or waits for an answer must clear it.
 */
using System.Collections;
using Engine.Animation;
using Events.Contests;

namespace Events.LevelClash;

/// <summary>
/// The dragon's hoard: each pick opens a coin, and the big coin's flip multiplies it. It is played to its end; only a
/// request that fails gives a way out, and then the game comes back with the next start.
/// </summary>
public sealed class LevelClashGameDialog : ShowingUIDialog
{
    const string Big = "ContentPanel/BigCoinPanel/";
    const int Flips = 6;

    [Child(Big + "CoinBg/CoinsText")] IncreaseText coinsText = null!;
    [Child("ContentPanel/FlyPanel")] CommonBezierPathMove endFlyBezier = null!;
    List<LevelClashGameNode> levelClashGameNodes = [];
    /// <summary>
    /// The state last put on screen; RefreshCount measures a new one against it.
    /// </summary>
    LevelClashGame _shown = null!;
    Sku? sku;
    bool _picking;

    static LevelClashManager Clash => LevelClashManager.Instance;

    public override void InitUI()
    {
        BtnClose = Node.Get<Button>("Top/BtnClose");
        base.InitUI();
        SetMyBackGroundMusic(LevelClashManager.GetLevelClashBundleName(), "CoinBrixaBackground");
        if (qmAction != null) EventManager.Instance.RemoveServerEventByID("LevelClashGame");
        levelClashGameNodes = Node.Find("ContentPanel/CoinItemPanel")!.GetAllBelow<LevelClashGameNode>();
        foreach (var (place, coin) in levelClashGameNodes.Index()) coin.Node.OnTap("Btn", () => Pick(place));
        Listen(LevelClashManager.RefreshLevelClashGame, RefreshCount);
        Run(Shake());
        Run(Lay());
    }

    /// <summary>Sets the board to the game that is held, wherever that stands.</summary>
    IEnumerator Lay()
    {
        // With no game held there is nothing to lay out, but the dialog closes only once its
        // display state has become Normal.
        if (Clash.levelClashGameData is not { } game)
        {
            yield return Wait.Until(() => MUIDisplayState == UIDisplayState.Normal);
            Close();
            yield break;
        }
        Allow(false);
        ShowFigures(_shown = game);
        coinsText.SetTo(game.WinCoin, 0);
        ShowSide(game.Side);
        Fade.Switch(Node.Find("Ground/RedBG"), game.Purchase);
        Node.Write(Big + "HeadValue/Text", $"X{game.HeadReward}");
        Node.Write(Big + "TalsValue/Text", $"X{game.TailsReward}");
        if (game.ClickList.Count == 0)
        {
            // A look at what is in the hoard; the places mean nothing.
            foreach (var (coin, value) in levelClashGameNodes.Zip(game.CoinList.Order()).Reverse())
            {
                coin.Show(value, game.IsMax(value));
                yield return Wait.Seconds(0.04);
            }
            yield return Wait.Seconds(1.6);
        }
        // Lay stops here while the offer is open. OnOfferClosed and OnAsked carry on, and start
        // Lay afresh once the game is bought.
        if (Clash.levelClashGameData is { Offer: true })
        {
            LevelClashManager.Open(nameof(LevelClashGameSaleDialog), OnOfferClosed);
            yield break;
        }
        foreach (var (place, coin) in levelClashGameNodes.Index())
        {
            // CoinList follows the order of the picks, not the places. With ClickList 4, 2 the
            // coin at place 2 is the second pick and shows CoinList[1].
            if (game.ClickList.IndexOf(place) is >= 0 and var k)
                coin.Show(game.CoinList[k], game.IsMax(game.CoinList[k]));
            else coin.Cover();
        }
        yield return Wait.Seconds(0.4);
        yield return GoOn(game);
    }

    void OnOfferClosed()
    {
        if (Destroyed) return;
        if (Clash.levelClashGameData is { Offer: true })
            LevelClashManager.Open(nameof(LevelClashSaleSureDialog), OnAsked);
        else OnAsked();
    }

    void OnAsked()
    {
        if (Destroyed) return;
        // Offer has turned false, so the game was bought: the package is kept for OnCollected and
        // the board is laid again. Otherwise a null place is sent instead of a pick, and the
        // dialog closes.
        if (Clash.levelClashGameData is { Offer: false })
        {
            sku = LevelClashManager.Package("LevelClashGameOffer");
            Run(Lay());
            return;
        }
        Clash.Send(null);
        Close();
    }

    void ShowFigures(LevelClashGame game) => Node.Write("Top/Currency/Text", $"x{game.Count}");

    void ShowSide(bool heads) => Node.Picture(Big + "HeadPanel/Face", heads ? "1f981" : "1f409");

    void Allow(bool picking)
    {
        _picking = picking;
        Node.Switch("Ledge/Text", picking);
    }

    IEnumerator Shake()
    {
        for (var turn = 0; ; turn++)
        {
            yield return Wait.Seconds(0.35);
            // Steps of five make the shaking jump about the board; with 12 coins it would go 0, 5,
            // 10, 3, 8 and on through all of them.
            if (_picking) levelClashGameNodes[turn * 5 % levelClashGameNodes.Count].Shake();
        }
    }

    void Pick(int place)
    {
        if (!_picking || levelClashGameNodes[place].IsOpen) return;
        // Cleared before sending, so a second tap can't send another pick while the first is
        // unanswered.
        Allow(false);
        AudioEntity.Instance.PlayEffect("BonusSelect");
        // This callback is the way out after a failure: it shows the close button and allows
        // another try. A pick that succeeds goes on through RefreshCount instead.
        Clash.Send(place, () =>
        {
            if (Destroyed) return;
            BtnClose!.Node.ActiveSelf = true;
            Allow(true);
        });
    }

    void RefreshCount()
    {
        // Only a lower count means that a pick was taken, so a message that repeats the same state
        // starts nothing. _shown is replaced at once, which keeps a repeat from starting a second
        // Reveal.
        if (Clash.levelClashGameData is { } game && game.Count < _shown.Count) Run(Reveal(_shown = game));
    }

    IEnumerator Reveal(LevelClashGame game)
    {
        Allow(false);
        // The newest pick is the last in ClickList, and its value has the same index in CoinList:
        // after 4, 2, 7 the coin at place 7 shows CoinList[2].
        var (coin, value) = (levelClashGameNodes[game.ClickList[^1]], game.CoinList[game.ClickList.Count - 1]);
        ShowFigures(game);
        coin.Show(value, game.IsMax(value));
        yield return Wait.Seconds(0.4);
        AudioEntity.Instance.PlayEffect("starsfly");
        endFlyBezier.mFlyStartPos = coin.Node;
        endFlyBezier.DoMissionStarFly();
        yield return Wait.Seconds(0.6);
        var big = Node.Find(Big + "HeadPanel")!;
        AudioEntity.Instance.PlayEffect("Coin");
        for (var flip = 1; flip <= Flips; flip++)
        {
            var half = 0.04 + flip * 0.015;
            big.ScaleTo(new(1.1f, 0.05f), half);
            yield return Wait.Seconds(half);
            // Even flips show the true side and odd ones the other, so Flips must stay even for
            // the coin to land right. The half turns slow from 0.055 to 0.13 seconds, about 1.1
            // seconds for all six.
            ShowSide(game.Side == (flip % 2 == 0));
            big.ScaleTo(new(1), half);
            yield return Wait.Seconds(half);
        }
        Node.Find(Big + (game.Side ? "HeadValue" : "TalsValue"))!.Pop(1.6f);
        AudioEntity.Instance.PlayEffect("Multiplier");
        coinsText.SetTo(game.WinCoin, 1);
        yield return Wait.Seconds(1);
        yield return GoOn(game);
    }

    IEnumerator GoOn(LevelClashGame game)
    {
        Allow(game.Count > 0);
        if (game.Count > 0) yield break;
        // The picks have used up the front of CoinList, so after three of them the covered coins
        // take the values from CoinList[3] on.
        var missed = game.CoinList.Skip(game.ClickList.Count);
        foreach (var (coin, value) in levelClashGameNodes.FindAll(static coin => !coin.IsOpen).Zip(missed))
            coin.Show(value, game.IsMax(value), missed: true);
        yield return Wait.Seconds(2);
        LevelClashManager.Open(nameof(LevelClashGameEndDialog), OnCollected);
    }

    void OnCollected()
    {
        if (Destroyed) return;
        // For a bought game OnSuccessed is put off until the dialog closes; clearing sku keeps a
        // further round from adding it again.
        if (sku is { } bought) AddCloseOnClick(() => SlotEventPoint.OnSuccessed(bought));
        sku = null;
        // A total that couldn't be collected waits for the next visit.
        if (Clash.levelClashGameData is { Count: > 0 }) Run(Lay());
        else Close();
    }
}
