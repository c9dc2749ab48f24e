/*
 * Shows the drawn offers as lights on a board and, once one is taken, plays its extras in turn.
 * GetOffer makes an offer the award and lights its places; OnTaken queues the card's dialog, the
 * wheel's dialog and at last the cash dialog. Messages from the first two update the total and the
 * lights through OnShowPick and OnFlyMutiplier. These steps share the list wins, so Lit finds
 * lights of the latest offer only.
 */
using System.Numerics;
using Engine.Animation;

namespace Themes.Wheels.Offers;

/// <summary>
/// Camel's Bargain: the merchant's offers. The taken one opens its case, turns its wheel, and is counted up.
/// </summary>
public class R10OzivIvivBonusGame : DollarBoardGame
{
    const float FlyTime = 0.55f;
    const int Columns = 3;

    [Child("Fly")] Node endBezierObj = null!;
    [Child("Offer/Extras")] Label extras = null!;

    readonly ActionSequence _taking = new();
    /// <summary>The lights of the last two steps, which rest.</summary>
    readonly Queue<int> _resting = [];

    R10OzivIvivBonusData Rules => (R10OzivIvivBonusData)GetBonusGameData()!;

    R10OzivIvivBonusAward Award => Rules.Award;

    protected override int OfferCount => Award.vs.Count;

    public override void TranIn()
    {
        base.TranIn();
        Listen<long>(PickBonusDialog.OnShowPickMsg, OnShowPick);
        Listen<int>(WheelBonusDialog.OnFlyMsg, OnFlyMutiplier);
    }

    public override void PlayWinBonusGameAnimation(GameCallback? callBack) => this.After(1, () =>
        MachineDialogs.Open(machineController, nameof(WinBonusDialog), this, null, () =>
        {
            machineController.reelsAnimation.Stop();
            callBack?.Invoke();
        }, false));

    protected override Offer GetOffer(int index)
    {
        Award.CreateAwardValue(index);
        var (card, wheel) = (Award.cs[index].Count > 0, Award.ws[index].Count > 0);
        // An empty key stands for an extra that the offer lacks. It lights nothing as long as each
        // element on the board has a key.
        Light([.. Award.vs[index].Select(static bets => $"{bets}"), wheel ? "wheel" : "", card ? "card" : ""]);
        extras.Text = "";
        // Only the cash is counted here, so 5 and 10 at a bet of 100 show 1500; prize and
        // multiplier follow in their dialogs.
        return new(wins, Award.vs[index].Sum() * Bet);
    }

    /// <summary>
    /// Yields one place per column, from left to right; with 12 places, column 1 holds 1, 4, 7 and
    /// 10. Up to two places of a column are resting when it is drawn, so the board needs at least
    /// three full rows, or nothing would be left to pick. The queue outlives the call, so the rest
    /// carries over from one step to the next.
    /// </summary>
    protected override IEnumerable<int> Blinking(Random wander)
    {
        for (var column = 0; column < Columns; column++)
        {
            var ready = Enumerable.Range(0, Places.Count / Columns).Select(row => row * Columns + column)
                .Except(_resting).ToList();
            var place = ready[wander.Next(ready.Count)];
            _resting.Enqueue(place);
            if (_resting.Count > 2 * Columns) _resting.Dequeue();
            yield return place;
        }
    }

    protected override void OnOffered()
    {
        base.OnOffered();
        extras.Text = $"{(Lit("card") == null ? "" : "+ CASE")} {(Lit("wheel") == null ? "" : "× WHEEL")}".Trim();
    }

    protected override bool IsGood(int index) => Rules.IsGood(Data, index);

    protected override void OnTaken(int index)
    {
        // The sequence is reused, so its old steps have to go before new ones are queued.
        _taking.RemoveAll();
        // The card goes before the wheel because the multiplier covers its prize too. An empty
        // list doesn't match the pattern and adds no step.
        if (Award.cs[index] is [var prize, var place, ..])
            Play<PickBonusDialog>(dialog => dialog.InitPick(Rules.GetCard(Data), prize, place), 1);
        if (Award.ws[index] is [var times, var wedge, ..])
            Play<WheelBonusDialog>(dialog =>
                dialog.InitWheel(Rules.GetWheel(Data), times, wedge, static (text, v) => text.Text = $"{v}X"), 2);
        _taking.Step(0, ShowBonusCashDialog);
        _taking.Play();
    }

    void Play<T>(Action<T> init, float pause) where T : UIDialog
    {
        // The sequence waits here until the dialog's callback runs done; only then does the pause
        // begin.
        _taking.StepUntil(done =>
            MachineDialogs.Open(machineController, typeof(T).Name, this, dialog => init((T)dialog), () => done()));
        _taking.Step(pause);
    }

    DollarElement? Lit(string key) => wins.Select(Element).FirstOrDefault(element => element.key == key);

    void OnShowPick(long coins)
    {
        Lit("card")?.SetText(coins);
        total?.Add(coins, 0.8f);
        extras.Text = Lit("wheel") == null ? "" : "× WHEEL";
    }

    // The wheel's dialog needs a second more to leave.
    void OnFlyMutiplier(int m) => this.After(1.3, () =>
    {
        if (Lit("wheel") is not { } wheel) return;
        wheel.Write(endBezierObj.Get<Label>()!.Text = $"{m}X");
        extras.Text = "";
        // The total is set to the whole win, not raised by a share, since the multiplier applies
        // to cash and prize together.
        total?.SetTo(WinCoins, 1.2f);
        // The card's light holds the coins that OnShowPick wrote, so it is multiplied like the
        // cash.
        foreach (var element in wins.Select(Element).Except([wheel])) Fly(wheel.Node, element, m);
    });

    void Fly(Node wheel, DollarElement element, int m)
    {
        var (flying, from, to) = (Copy.Of(endBezierObj, Node), wheel.WorldPosition, element.Node.WorldPosition);
        (flying.WorldPosition, flying.ActiveSelf) = (from, true);
        // The sine lifts the path by 60 halfway and by 0 at both ends, so the copy lands on its
        // target, and the new amount appears only then.
        Tween.Run(0f, 1f, FlyTime,
            way => flying.WorldPosition = from + (to - from) * way + new Vector2(0, 60 * MathF.Sin(way * MathF.PI)),
            ActionCurve.EaseOutQuad, end: () =>
            {
                flying.Destroy();
                element.SetTextMutiplier(m);
            }, owner: this);
    }
}
