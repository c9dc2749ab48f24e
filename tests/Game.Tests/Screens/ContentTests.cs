/*
 * Checks the game's data for names and promises that lead nowhere. Two tests run the checkers over
 * the real screens and the server's configuration and put whatever they find into the failure
 * message. The two theories hand the same checkers small made-up samples with one mistake in each,
 * so a checker that went blind would be noticed too.
 */
using Support.Samples;

namespace Game.Tests.Screens;

public class ContentTests
{
    /// <summary>The same that ./dev check does: children, members, styles, pictures, clips and their calls.</summary>
    [Fact]
    public void No_screen_has_a_mistake()
    {
        var library = SampleScreens.Open();
        // Distinct, because the same problem can be reported for more than one screen.
        var problems = library.Names.SelectMany(library.Check).Distinct().ToList();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void The_servers_configuration_names_only_what_there_is() =>
        Assert.True(ConfigCheck.Problems() is [], string.Join("\n", ConfigCheck.Problems()));

    [Theory]
    [InlineData("CashBackDialog", "figure='7%'", "should say 'GET UP TO\" figure=\"5%'")]
    [InlineData("ShopDialog", "<Text>20% MORE</Text>", "no table is known for its 20%")]
    [InlineData("ShopDialog", "<Text>Ends in 02:00:00</Text>", "stands still")]
    public void A_text_that_promises_what_no_table_holds_is_found(string screen, string text, string problem) =>
        Assert.Contains(PromiseCheck.OfScreen(screen, text), found => found.Contains(problem));

    /// <summary>
    /// The samples use apostrophes, which become double quotes before the check. A sample is one
    /// line long, hence "Test.json:1: " before the problem. Exactly one problem may come back, so a
    /// known name next to the wrong one, like EnterApp beside BackLoby, must raise none.
    /// </summary>
    [Theory]
    [InlineData("{'QMActions': {'Hi': {'Type': 'OpenDialg'}}}", "no action 'OpenDialg'")]
    [InlineData("{'x': {'Result': 'OpenShops', 'Priority': 1}}", "no action 'OpenShops'")]
    [InlineData("{'x': {'Para': {'ButtonAction': {'Type': 'AddCoinz'}}}}", "no action 'AddCoinz'")]
    [InlineData("{'x': {'Para': {'DialogName': 'ShopDialg'}}}", "no dialog 'ShopDialg'")]
    [InlineData("{'x': {'ConditionUnit': [{'Switch': true}, {'Levl': 3}]}}", "no condition 'Levl'")]
    [InlineData("{'x': {'reward': [{'Type': 'Coinz', 'Count': 1}]}}", "no award 'Coinz'")]
    [InlineData("{'EnterEvents': {'BackLoby': {}}}", "no enter point 'BackLoby'")]
    [InlineData("{'x': {'TriggerPoint': 'EnterApp,BackLoby'}}", "no enter point 'BackLoby'")]
    public void A_name_that_leads_nowhere_is_found(string share, string problem) =>
        Assert.StartsWith("Test.json:1: " + problem,
            Assert.Single(ConfigCheck.Problems("Test.json", share.Replace('\'', '"'))));
}
