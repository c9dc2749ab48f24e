/*
 * Plays back the turns that the bonus data has drawn beforehand. StartWheel sends the wheel to the
 * wedge at spinCount, and OnWheelEnd pays that turn, moves spinCount on and starts the next one or
 * opens the cash dialog. Nothing is drawn here, so what is shown follows the award's lists.
 */
using Engine.Animation;

namespace Themes.Wheels.ZodozeZavizi;

/// <summary>The doughnut wheel: one press, then it turns by itself for as long as turns are left.</summary>
public class ZodozeZaviziBonusGame : WheelBonusGame
{
    [Child("Total/Text")] IncreaseText Coins = null!;
    [Child("Spins/Text")] Label spins = null!;
    [Child("AwardSpin")] Animator AwardSpin = null!;

    int curSpin, allSpin, spinCount;

    ZodozeZaviziBonusData Rules => (ZodozeZaviziBonusData)GetBonusGameData()!;

    public override RandomStrip<int>? WheelData() => Rules.GetWheel(Data);

    public override void ChangeText(Label text, double v)
    {
        base.ChangeText(text, v < 0 ? ZodozeZaviziBonusData.ExtraSpinPrize : v);
        if (v < 0) text.Write(text.Text, $"TileBall:+{-v}:sapphire");
    }

    public override void OnEnterGame()
    {
        Coins.SetTo(0, 0);
        (curSpin, allSpin, spinCount) = (0, 0, 0);
        Count(1, 1);
        base.OnEnterGame();
    }

    public override void StartWheel()
    {
        Count(-1, 0);
        PlayWheelAnimation("spin");
        // The result is set before the roll starts; prize and wedge come from the same index.
        wheelController!.SetData(Rules.Award.vs[spinCount], Rules.Award.i[spinCount]);
        wheelController.StartRoll();
    }

    public override void OnWheelEnd()
    {
        Sounds.PlayEffect(Win);
        PlayWheelAnimation("win");
        Coins.Add(Data.BonusCoins(Rules.Award.vs[spinCount]), 1);
        // Moves on to the next turn, so the prize above must be read first, and the comparison
        // below is with the number of turns played.
        var added = Rules.Award.fs[spinCount++];
        if (added > 0)
        {
            Count(added, added);
            AwardSpin.Announce(added == 1 ? "+1 SPIN" : $"+{added} SPINS", 2);
        }
        this.After(added > 0 ? 3.5 : 2, spinCount < Rules.Award.vs.Count ? StartWheel : ShowBonusCashDialog);
    }

    /// <summary>
    /// Changes both counters and writes them: "1 / 1" becomes "0 / 1" at the start, and a wedge
    /// that adds 2 turns makes it "2 / 3".
    /// </summary>
    void Count(int left, int all) => spins.Text = $"{curSpin += left} / {allSpin += all}";
}
