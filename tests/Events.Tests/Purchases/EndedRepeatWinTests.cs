namespace Events.Tests.Purchases;

/// <summary>The rules lie open while the promotion ends: nobody is sent to buy a run that no pack starts any more.</summary>
public sealed class EndedRepeatWinTests
{
    [Fact]
    public void The_rules_go_when_the_promotion_does() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["RepeatWin"] }, static game =>
    {
        game.Enter();
        game.Click("RepeatWinPendantItem");
        game.Meet("RepeatWinRuleDialog");
        game.Skip(8);
        game.Wait(3);
        Assert.False(game.Shows("RepeatWinRuleDialog"));
    });
}
