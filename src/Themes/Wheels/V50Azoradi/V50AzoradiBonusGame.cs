/*
 * Replays the turns that V50AzoradiBonusData drew. A press runs StartWheel, then OnWheelEnd and
 * ShowResult; a jackpot or extra spins lead to NextTurn and another press, and 0 leads to
 * OnGameEnd. The field vsIndex marks the turn to play, and the award's v is built up again on the
 * way, as each jackpot is paid at its present value.
 */
using Engine.Animation;

namespace Themes.Wheels.V50Azoradi;

/// <summary>
/// The zodiac wheel: a press for each turn, gathering jackpots and free spins until it lands on START.
/// </summary>
public class V50AzoradiBonusGame : WheelBonusGame
{
    public Animator? mTopPanel;

    [Child("BonusPanel/Total/Text")] IncreaseText mBonusText = null!;
    [Child("BonusPanel/Spins/Text")] IncreaseText mFreespinText = null!;
    [Child("Added")] Animator added = null!;

    [Child("Pools")] Node mJackpots = null!;

    int vsIndex;

    V50AzoradiBonusData Rules => (V50AzoradiBonusData)GetBonusGameData()!;

    public override void OnGameAwake() => jackpotText = mJackpots.GetAllBelow<IncreaseText>();

    /// <summary>
    /// The first table serves for all turns, since the tables differ only in their weights.
    /// </summary>
    public override RandomStrip<int>? WheelData() => Data.NeedTable(V50AzoradiBonusData.Wheel(1));

    public override void ChangeText(Label text, double v)
    {
        if (v > 0) text.WriteJackpot((int)v);
        else if (v < 0) text.Write($"+{-v} FREE", "1f31f");
        else text.Write("START", "1f31e");
    }

    public override void PlayWinBonusGameAnimation(GameCallback? callBack)
    {
        MonoFun.PlayAnimation(mTopPanel, "bonus");
        base.PlayWinBonusGameAnimation(callBack);
    }

    public override void OnEnterGame()
    {
        (vsIndex, Rules.Award.v) = (0, 0);
        mBonusText.SetTo(0, 0);
        mFreespinText.SetTo(Rules.FreespinTimes, 0);
        Sounds.PlayEffect("BonusFire");
        Sounds.PlayEffect("BonusIn");
        base.OnEnterGame();
        Drift();
    }

    public override void StartWheel()
    {
        // Sets the value and wedge to land on before the roll starts.
        wheelController!.SetData(Rules.Award.vs[vsIndex], Rules.Award.i[vsIndex]);
        wheelController.StartRoll();
    }

    public override void OnWheelEnd() => ((V50AzoradiWheelController)wheelController!).Settle(ShowResult);

    void ShowResult()
    {
        // Moves on at once, so that the next StartWheel finds the next turn.
        var value = Rules.Award.vs[vsIndex++];
        Sounds.PlayEffect(value == 0 ? "WinStart" : value > 0 ? "WinJackpot" : "WinFreespin");
        PlayWheelAnimation("win");
        if (value > 0) AddJackpot(value);
        else if (value < 0) AddSpins(-value);
        else added.Announce($"{mFreespinText.target} FREE SPINS", 2.5, OnGameEnd);
    }

    /// <summary>
    /// Reached after the turn with value 0. The closing sound needs a jackpot win, and the top
    /// panel changes over after MoveTime, on its way from "bonus" to "freespin".
    /// </summary>
    public override void OnGameEnd()
    {
        if (WinCoins > 0) Sounds.PlayEffect("BonusEnd");
        this.After(MoveTime, () =>
        {
            Sounds.PlayEffect("SwitchFreespin");
            MonoFun.PlayAnimation(mTopPanel, "freespin");
        });
        base.OnGameEnd();
    }

    // It pays what its plate shows now: the pool has grown since the draw.
    void AddJackpot(int level)
    {
        var credits = Data.GetJackpotAwardWithCoins(level);
        // This jackpot alone, for the celebration; the counter below rolls to WinCoins, the total
        // so far.
        var coins = Data.BonusCoins(credits);
        Rules.Award.v += credits;
        mJackpots.LightPool(level, true);
        this.After(1, () => this.ShowJackpot(level, coins, () =>
        {
            mJackpots.LightPool(level, false);
            Sounds.PlayEffect("JackpotRollingUp");
            // The roll takes 0.7 seconds, and so do the waits that stop its sound and open the
            // next turn. Change the three together.
            mBonusText.SetTo(WinCoins, 0.7f);
            this.After(0.7, () => AudioManager.Instance.StopEffectAudio("JackpotRollingUp"));
            this.After(0.7, NextTurn);
        }));
    }

    /// <summary>
    /// The count arrives positive, as ShowResult turned the sign. The text's target is what the
    /// last announcement reads: 5 and 3 more make "8 FREE SPINS".
    /// </summary>
    void AddSpins(int count)
    {
        mFreespinText.Add(count, 0.8f);
        added.Announce($"+{count} SPINS", 1.8, NextTurn);
    }

    void NextTurn()
    {
        AwaitSpin();
        Drift();
    }

    void Drift() => (wheelController as V50AzoradiWheelController)?.SetWheelCycleRunningState();
}
