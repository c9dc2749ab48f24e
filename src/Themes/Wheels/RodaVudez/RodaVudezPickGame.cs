/*
 * Lets the player open as many bags as the award's i allows, though what they hold was drawn
 * beforehand. MoveUp shows the board, the base game asks for Prizes and Missed, and OnAllPicked
 * closes the board and ends the game.
 */
namespace Themes.Wheels.RodaVudez;

/// <summary>Three money bags in front of the drums. How many may be opened shows only as they are.</summary>
public class RodaVudezPickGame : PickBoardGame
{
    [Child("Board")] Node board = null!;
    [Child("Board/Call")] Label call = null!;


    RodaVudezBonusAward Award => (RodaVudezBonusAward)GetBonusGameAward()!;

    public override void TranIn()
    {
        base.TranIn();
        board.ActiveSelf = false;
    }

    public override void MoveUp()
    {
        (board.ActiveSelf, call.Text) = (true, "PICK A BAG");
        MonoFun.FindAnimatorSetTrigger(board, "", "in");
        foreach (var badge in Items.Select(static bag => bag.Node.Get<Image>("Badge")!))
            (badge.Node.ActiveSelf, badge.Picture) = (Data.awardProcess.m > 1, $"TileBall:×{Data.awardProcess.m}:ruby");
        // Within free spins the music is left alone, here and in MoveDown.
        if (!Data.machineGameState.currentIsFreespin) SlotController.Current?.PlayOtherGameMusic(music);
    }

    public override void MoveDown()
    {
        board.ActiveSelf = false;
        if (!Data.machineGameState.currentIsFreespin) SlotController.Current?.PlayBaseGameMusic(music);
    }

    /// <summary>
    /// The first i amounts are the won ones, as FillBags lays them out; Missed takes the rest.
    /// </summary>
    protected override List<PickPrize> Prizes() => [.. Award.a.Take(Award.i).Select(Prize)];

    protected override List<PickPrize> Missed() => [.. Award.a.Skip(Award.i).Select(Prize)];

    protected override void OnPicked(PickItem item, int index, Action next)
    {
        // The index counts from 0: with two bags won, index 0 asks for another and index 1 ends
        // the call.
        call.Text = index + 1 < Award.i ? "PICK ANOTHER!" : "THE LOOT IS YOURS";
        MonoFun.FindAnimatorSetTrigger(call.Node, "", "hit");
        base.OnPicked(item, index, next);
    }

    protected override void OnAllPicked()
    {
        MonoFun.FindAnimatorSetTrigger(board, "", "out");
        // Gives the board half a second to leave before the game ends.
        this.After(0.5, OnGameEnd);
    }

    /// <summary>
    /// The list holds amounts from before the multiplier, so it is applied here for the label. The
    /// credited total had it applied in CreateGameAward.
    /// </summary>
    PickPrize Prize(int credits) => new(Utilities.AbbreviateNumber(Data.BonusCoins(credits * Data.awardProcess.m)));
}
