/*
 * Brings the jars on screen in line with RoduzUduvMachineData, which has settled the spin before
 * these animations play. InitMachineUI has to run first, since it fills the list of jars that the
 * other methods index by reel. Each stopping reel takes a candy off its jar; afterwards the landed
 * candies fly in, won jars empty onto their gummies, jackpots are shown, and one step credits the
 * win and empties the jars in the data. A last refresh makes the view equal to the data.
 */
using Engine.Animation;

namespace Themes.Links;

/// <summary>Candies fly into the jars and gummies win them; the bear looks on. It credits the jars itself.</summary>
public sealed class RoduzUduvReelsAnimation : CollectingReelsAnimation
{
    public Node? AwardPanel;

    /// <summary>Plays "win", "sad" and "wave".</summary>
    public Animator? GummyAnimator;

    /// <summary>
    /// The index is the reel number, so the jars have to lie below AwardPanel in the order of the
    /// reels.
    /// </summary>
    List<RoduzUduvJar> _jars = [];

    RoduzUduvMachineData Data => (RoduzUduvMachineData)machineController.machineData;

    public void InitMachineUI()
    {
        _jars = AwardPanel?.GetAllBelow<RoduzUduvJar>() ?? [];
        RefreshAwardPanel();
    }

    /// <summary>
    /// The data keeps a set of jars for each bet, so another bet means other contents and lives.
    /// </summary>
    public override void OnBetChanged() => RefreshAwardPanel();

    public void RefreshRespinBgPanel(bool isVisible) => AwardPanel?.ActiveSelf = isVisible;

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        if (Data.awardProcess.wb)
            this.After(1, () =>
            {
                GummyAnimator?.Trigger("win");
                Sounds.PlayEffect("J00Smile");
            });
        base.PlayPreRunAnimation(process);
    }

    /// <summary>A reel has stopped: its jar is a spin older.</summary>
    public void ReelStopSubCandy(int reel)
    {
        // Only the shown life drops here; ReCheckAward has already aged the jar in the data. A jar
        // at 0 has no candy left to take.
        if (_jars[reel].Life == 0) return;
        Sounds.PlayEffect("candyOut");
        // The bear is sad only when the last candy goes and the reel brought neither a candy nor a
        // gummy. From life 1 with nothing landed it triggers; with a candy landed it doesn't, as
        // the flight will fill the jar again.
        if (--_jars[reel].Life == 0 && Data.jackpotIndex[reel].Count + Data.gummyIndex[reel].Count == 0)
            GummyAnimator?.Trigger("sad");
    }

    public RoduzUduvReelsAnimation() => landingSound = "SmartSound1";

    public override void PlayPostRunBeforeAnimation()
    {
        if (State.currentIsRespin) return;
        var candies = machineController.GetSymbolByIndexDict(Data.jackpotIndex);
        foreach (var candy in candies)
        {
            var reel = candy.ReelContronller.IndexOfDisplay;
            Steps.Step(0.5f, () =>
            {
                candy.PlayAnimation("add");
                Flights.Fly(candy, _jars[reel].Node, () =>
                {
                    // The jar shows the data's final sum at once: with two candies on a reel, the
                    // first landing already shows the credits of both.
                    RefreshGameAward(reel);
                    _jars[reel].Shake();
                    Sounds.PlayEffect("respinWin1");
                });
            });
        }
        if (candies.Count > 0) Steps.Step(0.1f);
        if (Data.awardProcess.wb) RefreshGummyAward();
        Steps.Step(0, RefreshAwardPanel);
    }

    void RefreshGummyAward()
    {
        foreach (var (reel, jar) in Data.Bonus.bonusAward)
        {
            // All gummies of the reel play, but only the first one receives the flight and the
            // amount.
            var gummy = machineController.Reels[reel].positionMap[Data.gummyIndex[reel][0]];
            var coins = Coins(jar[RoduzUduvMachineData.AwardType]);
            // A jar that holds just a jackpot has no credits, so its gummy gets an empty text.
            var amount = coins > 0 ? Utilities.AbbreviateNumberWithOneF(coins) : "";
            var gummies = machineController.GetSymbolByIndexDict(new() { [reel] = Data.gummyIndex[reel] });
            Steps.Step(1.3f, () => gummies.ForEach(cell => cell.PlayAnimation(AnimationState.BounsAndFreespin)), () =>
            {
                Sounds.PlayEffect("J00Win");
                // Has to be read before Show, which clears the jackpot picture that Sweet prefers.
                var sweet = _jars[reel].Sweet;
                _jars[reel].Show(-1, 0, 0);
                _jars[reel].Shake();
                Flights.Fly(_jars[reel].Node, gummy.Node, sweet, amount, () => SetText(gummy, amount));
                this.After(1.5, () => GummyAnimator?.Trigger("wave"));
            });
        }
        Steps.Step(2);
        foreach (var type in Data.Bonus.WonJackpots)
        {
            var coins = Coins(Data.GetJackpotAwardWithCoins(type));
            Steps.StepUntil(done => Get<OnJackpotProcess>()!.ShowJackpot(type, coins, () => done()));
        }
        // Queued behind the jackpot dialogs, so the credit and the emptying of the jars wait until
        // each of them is done.
        Steps.Step(0, SetBonusWinCoins);
    }

    void SetBonusWinCoins()
    {
        State.CreditBonus((long)Math.Round(Data.GetBonusGameWin()), Data.BonusJackpots);
        // They are no part of a big win that the lines may bring now.
        State.CountedCoins = 0;
        Data.EmptyWonJars();
        // The lines of this spin count on from here.
        State.addLastWinCoinsToDisplay = true;
    }

    void RefreshAwardPanel()
    {
        for (var reel = 0; reel < _jars.Count; reel++) RefreshGameAward(reel);
    }

    void RefreshGameAward(int reel)
    {
        // Only a jar with exactly its two entries is filled; an empty list falls to the other
        // branch. The type picks the picture: 1 takes the first sprite, while 0 and -1 take none.
        if (Data.Jar(reel) is [var type, var credits]) _jars[reel].Show((int)type, Coins(credits), Data.Life(reel));
        else _jars[reel].Show(-1, 0, 0);
    }
}
