/*
 * Checks how machine files and the lobby's configuration are read, and what is said when they are
 * broken. The file tests take the text of MachineBuilder, damage or wrap it, and hand it to
 * MachineConfig. The expected messages name the path to the fault, from the machine down to the
 * entry. The lobby test works on the shared Services.Machines, so its steps build on one another.
 */
using Game.Data;
using Game.Network;
using Game.Slots.Data;

namespace Game.Tests.Slots;

public class MachineFileTests : SlotFixture
{
    private const string Key = "0123456789abcdef";

    [Theory]
    [InlineData("'1;2;3', '1;2;3'", "'1;2;3', '1;x3;3'",
        "Test/ResultDatas/M/strips S/reel 1: The input string 'x3' was not in a correct format.")]
    [InlineData("'1;2;3', '1;2;3'", "'1,2000000000;2,2000000000'",
        "Test/ResultDatas/M/strips S/reel 0: the weights add up to 4000000000, more than a draw can cover")]
    [InlineData("'SmartGroups': {},", "", "Test/SmartGroups: the section is missing")]
    [InlineData("'Stack': {}", "'Stacks': {}", "Test/ExtraInfos/Stack: the section is missing")]
    [InlineData("'Stack': {}", "'Stack': {'IntPrize': '5,a'}",
        "Test/ExtraInfos/Stack/IntPrize: The input string 'a' was not in a correct format.")]
    [InlineData("'B': {'Index': 2}", "'B': {'Index': 1}", "Test/SymbolMaps/M/B: its Index 1 is also that of A")]
    [InlineData("'IsContinuity': true", "'AwardType': 'Gold'",
        "Test/Paytables/M/rule 0/AwardType: there is no award type Gold")]
    [InlineData("{'3': 10}", "{'three': 10}",
        "Test/Paytables/M/rule 0/AwardMap: The input string 'three' was not in a correct format.")]
    [InlineData("'3,3,3'", "'3,3,q'",
        "Test/ReelManagerConfigs/M/reelLenths: The input string 'q' was not in a correct format.")]
    [InlineData("'coins': 1", "'coins': 0", "Test/ReelManagerConfigs/M/coins: 0 isn't above 0")]
    [InlineData("'3,3,3'", "'3,3'",
        "Test/MachinesDatas/NormalMachineData/ResultData: 3 strips are too many for 2 reels")]
    [InlineData("'Three'", "'Four'", "Test/MachinesDatas/NormalMachineData: can't find line table:Four")]
    [InlineData("'PayTable': 'M'", "'PayTable': 'N'",
        "Test/MachinesDatas/NormalMachineData/PayTable: there is no \"N\"")]
    public void A_broken_file_says_what_is_wrong_and_where(string part, string broken, string message)
    {
        // Back to single quotes, in which the cases above are written.
        var text = new MachineBuilder().Text().Replace('"', '\'');
        // If the part were no longer in the text, Replace would change nothing, and the case would
        // fail for want of an exception without showing why.
        Assert.Contains(part, text);
        var machine = new MachineConfig { name = "Test", dataName = "test" };
        // Replace changes every place where the part occurs: 'PayTable': 'M' stands in three data
        // sets, and the first of them is reported. For the weights, two strips become one, and its
        // 2000000000 twice is more than an int holds.
        var bytes = DESUtil.Encrypt(System.Text.Encoding.UTF8.GetBytes(text.Replace(part, broken).Replace('\'', '"')),
            Key);
        Services.MachineKey = Key;
        Assert.Equal(message, Assert.Throws<MachineFileException>(() => machine.ParseDict(bytes)).Message);
        Assert.False(machine.IsDataInit);

        // Mended, the same machine plays; so does any other.
        machine.ParseDict(MachineFile.Seal((Dict)Json.Parse(text.Replace('\'', '"'))!, Key));
        Assert.Equal((true, 9), (machine.IsDataInit, machine.symbloMaps["M"].elementInfos.Count - 1));
        // The broken bytes don't throw now, as the machine already has its data.
        machine.ParseDict(bytes);
    }

    [Fact]
    public void A_missing_damaged_or_strange_file_is_no_machine()
    {
        var machine = new MachineConfig { name = "Test", dataName = "../secret" };
        // The name is refused before any file is looked for; "test" below is a proper name, but
        // there is nothing behind it.
        Assert.Equal("DataName: \"../secret\" isn't the name of a file",
            Assert.Throws<MachineFileException>(machine.ParseDict).Message);
        machine.dataName = "test";
        Assert.Equal("Test: test is Empty", Assert.Throws<MachineFileException>(machine.ParseDict).Message);
        Services.MachineKey = Key;
        // These 32 bytes were not sealed with the key. The check covers just the start of the
        // message, which tells where it failed.
        Assert.StartsWith("Test/file: ",
            Assert.Throws<MachineFileException>(() => machine.ParseDict(new byte[32])).Message);
    }

    [Fact]
    public void Segments_are_laid_over_the_content()
    {
        var content = new MachineBuilder().Text();
        var machine = new MachineConfig { name = "Test" };
        // With two dollar signs, double braces put in the content and single ones are plain JSON.
        machine.ParseDict((Dict)Json.Parse($$"""
            {"Data": {{content}}, "Segments": {
               "0-499": {"Data": {"RateName": "Low"} }, "500-999": {"Data": {"RateName": "High"} } } }
            """)!);
        Assert.Equal(("Low", ""), (machine.RateShowName, machine.betConfig));
    }

    [Fact]
    public void The_lobby_has_its_order_and_levels()
    {
        Configure("""
            'SlotInfo': {'A': {}, 'no': 1, 'B': {'DataName': 'bb', 'LoadScene': 'SlotMachineMiddle'},
                         'C': {}, 'D': {}, 'E': {}},
            'SlotOrder': ['C', 'Gone', 'A', 'B', 'D', 5, 'E'], 'UnlockLevel': [1, 3, 6]
            """);
        var machines = Services.Machines;
        machines.SetData(() => machines.GetMachineConfigListByLastPlayed());
        // Entries that name no machine are left out but keep their place in the count of levels.
        // C, Gone and A take 1, 3 and 6 from the list; past its end each place adds 5, so B gets
        // 11, D 16, the number 5 takes 21, and E gets 26.
        Assert.Equal("C1 A6 B11 D16 E26", Order());
        // B has index 1 because 'no' isn't a machine and isn't counted. A missing B gives the
        // default and fails the comparison.
        Assert.Equal((1, "bb", true), (machines.GetSlotMachineConfigByName("B") is { } b
            ? (b.SlotIndex, b.dataName, b.IsLayoutMiddleMachine) : default));
        Services.Player.lv = 11;
        machines.SetLasPlayedMachineConfigName("B");
        machines.adtheme = "d";
        machines.GetMachineConfigListByLastPlayed();
        // The machine played last comes first, then the advertised one, matched in spite of its
        // small letter and opened with level 0.
        Assert.Equal("B11 D0 C1 A6 E26", Order());
        machines.SetLasPlayedMachineConfigName("E");
        machines.adtheme = "";
        machines.GetMachineConfigListByLastPlayed();
        // E was played last but needs 26 at level 11, so it isn't moved to the front. D keeps its
        // 0, which makes four machines open.
        Assert.Equal(("C1 A6 B11 D0 E26", 4), (Order(), machines.GetCurrentUnlockMachineCount()));
        Configure("'SlotOrder': null");
        Assert.Throws<MachineFileException>(() => machines.SetData(null));
        // A configuration that fails leaves the machines read before in place.
        Assert.Equal(5, machines.slotMachineConfigs.Count);

        string Order() => string.Join(' ', machines.slotOrderMachineConfigs.Select(m => m.name + m.requiredLevel));
    }
}
