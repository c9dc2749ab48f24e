/*
 * Plays turns whose results the rules already hold, so the player only chooses which of them
 * counts. A turn runs from Prepare through StartWheel to OnMajorWheelEnd, which either goes up and
 * rolls the Major wheel again or makes the offer. TryAgain prepares the next turn; TakeOffer
 * values the turn afresh, shows its jackpots one after another, then credits it and opens the cash
 * dialog. _turn selects the results, and _reSpinCount drives the labels, the pools and the Major
 * wheel's next stop.
 */
using Engine.Animation;

namespace Themes.Wheels.VidudurAridiZavor;

/// <summary>
/// Three Windmills: three windmills turn together, and their sum is an offer: take it, or try again. The last one is
/// taken.
/// </summary>
public class VidudurAridiZavorBonusGame : CameraMoveBonusGame
{
    const int Major = 2;

    public List<WheelController> wheelControllers = [];

    [Child("CountPanel/Offer/Offer")] Label _offerText = null!;
    [Child("CountPanel/Offer/Total")] IncreaseText _total = null!;
    [Child("CountPanel/TakeOffer")] Button _takeOfferBtn = null!;
    [Child("CountPanel/TayAagain")] Button _tryAgainBtn = null!;
    [Child("Up")] Animator _upBanner = null!;

    /// <summary>The jackpots' plates: Major, Minor, Mini.</summary>
    [Child("Pools")] Node jackpotTexts = null!;

    /// <summary>
    /// _reSpinCount is the number of UPs shown so far in this turn, and so also the index of the
    /// Major wheel's stop to roll to.
    /// </summary>
    int _turn, _reSpinCount;
    bool _credited;
    Motion? _unattended;

    VidudurAridiZavorBonusData Rules => (VidudurAridiZavorBonusData)GetBonusGameData()!;

    /// <summary>
    /// With an Up of 0.5, two UPs give 2 × 0.5 + 1 = 2.
    /// </summary>
    float Multiplier => _reSpinCount * Rules.up + 1;

    public override void OnGameAwake() => jackpotText = jackpotTexts.GetAllBelow<IncreaseText>();

    public override void TranIn()
    {
        base.TranIn();
        // Only the Major wheel's end moves the turn on; the others just show their result. Wheels
        // are told apart by index, so the list must run Mini, Minor, Major.
        foreach (var (wheel, controller) in wheelControllers.Index())
            controller.OnInitGameConfig(null, wheel == Major ? OnMajorWheelEnd : () => Cheer(wheel), null);
        _takeOfferBtn.Clicked.Add(TakeOffer);
        _tryAgainBtn.Clicked.Add(TryAgain);
        EnableButtons(false);
    }

    public override void OnEnterGame()
    {
        Prepare(0);
        MoveUp();
        foreach (var wheel in wheelControllers) SceneInRotate(wheel.Node);
        // The opening turn of the faces takes 2.15 seconds and must be over before the wheels
        // roll, as both set the rotation.
        this.After(2.85, StartWheel);
    }

    public override void OnGameEnd()
    {
        // Brings the multiplier back to 1, so that the pools show their plain amounts after the
        // game.
        SetUps(0);
        SetJackpotAnimationStop();
        base.OnGameEnd();
    }

    // It was credited as its dialog opened.
    public override void IncreaseCoins() { }

    protected override bool IsCredited => _credited;

    void SceneInRotate(Node face) =>
        Tween.Run(360f, 0f, 2.15, angle => face.Rotation = angle, ActionCurve.EaseOutQuad, owner: this);

    void Prepare(int turn)
    {
        _turn = turn;
        _credited = false;
        SetUps(0);
        _total.SetTo(0, 0);
        _offerText.Text = turn + 1 == Rules.totalCount ? "FINAL OFFER" : $"OFFER {turn + 1} OF {Rules.totalCount}";
        SetWheelAnimationByTrigger("normal");
        SetJackpotAnimationStop();
    }

    void SetJackpotAnimationStop()
    {
        for (var level = 0; level <= Major; level++) jackpotTexts.LightPool(level, false);
    }

    void SetWheelAnimationByTrigger(string trigger)
    {
        for (var wheel = 0; wheel <= Major; wheel++) Play(wheel, trigger);
    }

    void SetUps(int count)
    {
        // Set first, since the pools and the wedge labels below are all redrawn from Multiplier.
        _reSpinCount = count;
        (machineController.onJackpotProcess as VidudurAridiZavorOnJackpotProcess)?.SetMulUp(Multiplier);
        foreach (var (wheel, table) in wheelControllers.Zip(VidudurAridiZavorBonusData.Wheels))
            if (Data.NeedTable(table) is { } wedges) wheel.SetWheelData(wedges, 1, ChangeText);
    }

    void ChangeText(Label text, double v)
    {
        // UP must be tested before the jackpots, being negative too; otherwise −4 would be written
        // as jackpot 4, just as −1 is written as jackpot 1.
        if (v >= 0) text.Text = Utilities.AbbreviateNumber(Data.BonusCoins(v * Multiplier));
        else if (v == VidudurAridiZavorBonusData.UpWedge) text.Write("UP", "1f337");
        else text.WriteJackpot((int)-v);
    }

    void StartWheel()
    {
        Sounds.PlayEffect(Spin);
        Roll(0, Rules.Award.vs1[_turn], 0);
        Roll(1, Rules.Award.vs2[_turn], 0);
        Roll(Major, Rules.Award.vs3[_turn], 0);
    }

    void Roll(int wheel, List<int> stops, int stop)
    {
        Play(wheel, "normal");
        // The list holds pairs of value and wedge: stop 1 reads items 2 and 3.
        wheelControllers[wheel].SetData(stops[stop * 2], stops[stop * 2 + 1]);
        wheelControllers[wheel].StartRoll();
    }

    void Cheer(int wheel)
    {
        var value = Rules.Award.Values(_turn)[wheel];
        Play(wheel, value < 0 ? "jackpot" : "win");
        Sounds.PlayEffect(value < 0 ? "win_fire" : "WheelWIn");
        // Pools count from 0 and jackpot values from −1, so −2 lights pool 1.
        if (value < 0) jackpotTexts.LightPool(-value - 1, true);
    }

    void OnMajorWheelEnd()
    {
        machineController.Stalls.Note();
        // With one UP drawn, the first end finds 0 < 1 and goes up; the second finds 1 < 1 false
        // and makes the offer.
        if (_reSpinCount < Rules.Award.GetUpValue(_turn))
        {
            GoUp();
            return;
        }
        Cheer(Major);
        Rules.Offer(Data, _turn);
        _total.SetTo(WinCoins, 0.8f);
        // The last turn leaves nothing to try, so it is taken without enabling the buttons.
        this.After(1.2, _turn + 1 == Rules.totalCount ? TakeOffer : () => EnableButtons(true));
    }

    void GoUp()
    {
        Play(Major, "jackpot");
        Sounds.PlayEffect("up_fire");
        // The banner names the coming multiplier, as SetUps raises the count only in its callback.
        _upBanner.Announce($"ALL ×{Multiplier + Rules.up}", 1.2, () =>
        {
            Sounds.PlayEffect("chestpick");
            SetWheelAnimationByTrigger("RespinSel");
            SetUps(_reSpinCount + 1);
        });
        // By now the banner's callback must have raised _reSpinCount, or the wheel would roll to
        // the same UP again.
        this.After(2.8, () =>
        {
            for (var wheel = 0; wheel < Major; wheel++) Play(wheel, "win");
            Roll(Major, Rules.Award.vs3[_turn], _reSpinCount);
        });
    }

    void TryAgain()
    {
        EnableButtons(false);
        Prepare(_turn + 1);
        this.After(0.5, StartWheel);
    }

    void TakeOffer()
    {
        EnableButtons(false);
        // The pools have grown while the player thought.
        Rules.Offer(Data, _turn);
        _total.SetTo(WinCoins, 0);
        ShowJackpots(Rules.Jackpots(Data, _turn));
    }

    void ShowJackpots(List<(int Level, double Credits)> left)
    {
        // Each jackpot's show calls this again with the rest; the empty list falls through, so the
        // coins are credited once, after the last jackpot.
        if (left is [var (level, credits), .. var rest])
        {
            Sounds.PlayEffect("jackpot_jiesuan");
            this.ShowJackpot(level, Data.BonusCoins(credits), () => ShowJackpots(rest));
            return;
        }
        // The override here does nothing, so the base is called by name.
        base.IncreaseCoins();
        _credited = true;
        ShowBonusCashDialog();
    }

    void EnableButtons(bool on)
    {
        _takeOfferBtn.Interactable = _tryAgainBtn.Interactable = on;
        // Killed at each change, so that a wait begun for one offer cannot answer a later one.
        _unattended?.Kill();
        if (on) _unattended = WhenUnattended(Rules.IsGood(Data, _turn) ? TakeOffer : TryAgain);
    }

    void Play(int wheel, string trigger) =>
        MonoFun.PlayAnimation(wheelControllers[wheel].Node.GetAbove<Animator>(), trigger);
}
