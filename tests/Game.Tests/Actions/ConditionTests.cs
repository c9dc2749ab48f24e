/*
 * Checks how configured conditions are evaluated and how a prioritised set of them picks its
 * result. A condition unit is built from parsed configuration and a name, then asked whether it
 * holds. Tests that rely on presets, sections or the player's state set these up before they ask.
 * The selection test draws many times, because one of its entries holds only by chance.
 */
using Game.Actions.Conditions;
using Game.Data;

namespace Game.Tests.Actions;

public class ConditionTests : GameFixture
{
    /// <summary>
    /// Inside an object all conditions must hold, inside a list one is enough. Empty or non-object
    /// values set no condition and hold, which is why the 5 lets its list pass, while an unknown
    /// name fails. For Random the two numbers are weights for and against, so '3,0' holds and '0,3'
    /// does not.
    /// </summary>
    [Theory]
    [InlineData("null", true)]
    [InlineData("{}", true)]
    [InlineData("[]", true)]
    [InlineData("'a text'", true)]
    [InlineData("{'Switch': true}", true)]
    [InlineData("{'Switch': 'FALSE'}", false)]
    [InlineData("{'Switch': true, 'Nothing': true}", false)]
    [InlineData("[{'Nothing': 1}, {'Switch': 1}]", true)]
    [InlineData("[{'Nothing': 1}, {'Switch': 0.9}]", false)]
    [InlineData("[5, {'Switch': false}]", true)]
    [InlineData("{'Region': '-1000,-1000'}", true)]
    [InlineData("{'Region': '-999.5,20'}", false)]
    [InlineData("{'Region': 5}", false)]
    [InlineData("{'Random': '3,0'}", true)]
    [InlineData("{'Random': '0,3'}", false)]
    [InlineData("{'Random': '3'}", false)]
    [InlineData("{'ConditionUnit': {}}", false)]
    [InlineData("{'UserTag': 'none,payer'}", true)]
    [InlineData("{'UserTag': 'none'}", false)]
    [InlineData("{'UserTag': ''}", false)]
    [InlineData("{'UserTag': 'self'}", false)]
    [InlineData("{'UserTag': 'loop,payer'}", true)]
    public void Configured_conditions(string value, bool expected)
    {
        // The tags self, and loop with pool, refer back to themselves. Such a circle must come out
        // as false instead of recursing without end, and a later tag such as payer can still
        // satisfy the list.
        Configure(@"{'UserCondition': {'PresetConditionUnitDict': {
            'payer': {'Switch': true}, 'self': {'UserTag': 'self'},
            'loop': [{'UserTag': 'pool'}], 'pool': {'UserTag': 'loop'}}}}");
        ConditionManager.Instance.Init();
        // The quotes are replaced here because Parse accepts only objects, and these values may
        // also be null, lists or text.
        var condition = ConditionManager.CreateConditionUnit(Json.Parse(value.Replace('\'', '"')), "me");
        Assert.Equal(expected, condition.IsSatisfy());
        // Asking again must give the same answer, so one evaluation may leave nothing behind that
        // changes the next.
        Assert.Equal(expected, condition.IsSatisfy());
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_first_entry_that_holds_is_selected()
    {
        // Top has the highest usable priority and holds one time in 1 + 3, otherwise plain wins
        // over equal by coming first. Broken ranks above them but its malformed region does not
        // hold, and bad is reported for its priority.
        var select = new SelectManager<ResultSelect>(Parse(@"{
            'low': {'Priority': -1, 'Result': 'r0'}, 'plain': {'Result': 'r1'}, 'equal': {'Result': 'r2'},
            'broken': {'Priority': 9, 'ConditionUnit': {'Region': '-2000'}}, 'bad': {'Priority': 'x'},
            'top': {'Priority': 5, 'ConditionUnit': {'Random': '1,3'}, 'Result': 'r3'}}"), "set");
        var drawn = Enumerable.Range(0, 1000).Select(_ => select.CheckCondition().Result).CountBy(r => r)
            .ToDictionary();
        Assert.Equal(["r1", "r3"], drawn.Keys.Order());
        // A quarter of 1000 draws is 250, and the range leaves room for chance.
        Assert.InRange(drawn["r3"], 200, 300);
        Assert.Contains(Errors, e => e.StartsWith("set/bad:"));
        Assert.Contains(TakeErrors(), e => e.StartsWith("broken:"));

        // Without any entries the caller still receives a result object, marked by priority -1 and
        // IsSatisfy false.
        var none = new SelectManager<ResultSelect>(null, "none").CheckCondition();
        Assert.Equal((-1, "", "defaultUnit", false), (none.Priority, none.Result, none.name, none.IsSatisfy));
    }

    /// <summary>
    /// Level includes its bounds, and LevelOutside counts a level equal to a bound as outside, so
    /// level 10 passes '10,20' but not '9,20'. The balance ratio is a whole number: 1999 / 1000
    /// gives 1. A begin time that can't be read fails the condition.
    /// </summary>
    [Theory]
    [InlineData("'BuyCoinPack': false", true)]
    [InlineData("'GrandDaily': false", false)]
    [InlineData("'GrandDaily': true, 'NoPayed': true, 'Level': '10,10'", true)]
    [InlineData("'LevelOutside': '10,20'", true)]
    [InlineData("'LevelOutside': '9,20'", false)]
    [InlineData("'BalanceBetRatio': '1,1'", true)]
    [InlineData("'OutSessionPayTime': '0,3600'", true)]
    [InlineData("'SessionRegion': '1,1'", true)]
    [InlineData("'BeginTime': null", false)]
    [InlineData("'BeginTime': 'soon'", false)]
    [InlineData("'BeginTime': 5, 'EndTime': 99999999999", true)]
    [InlineData("'InUserGroup': 'whales,'", true)]
    [InlineData("'DontContainsConfig': 'Nothing,Section'", false)]
    [InlineData("'SmallerThanVersion': '999.0'", true)]
    [InlineData("'IsAppVersion': ''", false)]
    public void Conditions_read_the_player_and_the_program(string conditions, bool holds)
    {
        Configure("{'Section': {}}");
        var profile = Game.Account.UserProfile.Instance;
        (profile.lv, profile.coin, profile.currentBetNumber) = (10, 1999, 1000);
        // SessionRegion counts showings under the condition's own name, so the name noted here
        // must match the one passed below.
        Game.Platform.OneSessionStatistics.GetInstance().AddShowTime("Offer");
        Assert.Equal(holds, ConditionManager.CreateConditionUnit(Parse($"{{{conditions}}}"), "Offer").IsSatisfy());
    }
}
