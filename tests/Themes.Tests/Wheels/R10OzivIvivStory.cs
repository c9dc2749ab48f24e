/*
 * Plays one offer with a suitcase and a wheel from start to payment, and then the machine's usual
 * story. The reels are fixed to bring the bonus, and the drawn award is replaced by a known one,
 * so that the coins can be checked exactly. Play runs this scene first, and its last FinishSpin
 * leaves the machine free for base.Play.
 */
using Engine.Controls;
using Game.Slots.Panels;
using Support.Machines;
using Themes.Wheels.Offers;

namespace Themes.Tests.Wheels;

public sealed class R10OzivIvivStory() : MachineStory("R10OzivIviv")
{
    protected override void Play(PlayedGame game)
    {
        TakeAnOfferWithCaseAndWheel(game);
        base.Play(game);
    }

    // It is taken once, and whichever case is picked holds the drawn prize.
    static void TakeAnOfferWithCaseAndWheel(PlayedGame game)
    {
        game.Enter("R10OzivIviv");
        var machine = game.Machine.machineController;
        machine.machineData.Next("Camel;A;Camel;A;Camel");
        game.StartSpin();
        game.Until(() => machine.machineData.awardProcess.wb);
        ((R10OzivIvivBonusData)machine.machineData.bonusGameData!)
            .SetGameAward("""{"vs":[[5,7],[50]],"ws":[[3,2],[]],"cs":[[25,2],[]]}""");
        var take = machine.bonusGame!.Node.Get<Button>("BtnTake")!;
        game.FinishSpin(() => take.Interactable);
        var (before, bet) = (game.Coins, game.Machine.currentBetNumber);
        game.Picture("an offer with case and wheel");
        game.Click("Machine/Upstairs/BtnTake");
        Assert.False(take.Interactable || machine.bonusGame.Node.Get<Button>("BtnTry")!.Interactable);

        game.Meet("PickBonusDialog");
        var cases = game.Dialogs[^1].Node.GetAllBelow<PickBonusItem>();
        var hidden = cases.ConvertAll(Words);
        game.Click("Animation/SuitCase_01");
        // The first case is clicked but the prize lay in the third, so these two swap their words
        // and the middle one keeps its own.
        Assert.Equal([hidden[2], hidden[1], hidden[0]], cases.Select(Words));
        Assert.DoesNotContain(cases, suitcase => suitcase.Button.Enabled);
        // The first offer comes to (5 + 7 + 25) * 3 = 111 bets.
        game.FinishSpin(() => game.Coins != before);
        // The board has no light for 7, which counts all the same.
        Assert.Equal(before + (5 + 7 + 25) * 3 * bet, game.Coins);
        game.FinishSpin();

        static string Words(PickBonusItem suitcase) => suitcase.text!.Text;
    }
}
