/*
 * Writes the file of a small slot machine as text and turns it into playable data. A test sets the
 * fields it cares about, then calls Text for the JSON or Build for a DataSwitch with a bet. Build
 * goes through Text and the parser of MachineConfig, so a built machine obeys the same rules as a
 * loaded one.
 */
using Game.Data;
using Game.Slots.Data;

namespace Game.Tests.Slots;

/// <summary>
/// A small machine on the symbols of the fixture, with a second data set "Free" and a grid of single cells.
/// </summary>
public sealed class MachineBuilder
{
    public string Reels = "3,3,3";
    public string Lines = "Three";

    /// <summary>Weighted lists, one for each reel.</summary>
    public string[] Strips = ["1;2;3", "1;2;3", "1;2;3"];

    /// <summary>A grid that every draw shows: columns by ";".</summary>
    public string? Fixed;

    public string Rules = "'SymbolList': '1', 'IsContinuity': true, 'AwardMap': {'3': 10}";
    public string Layout = "'coins': 1";
    public string Class = "MachineData";
    public string Extra = "'Stack': {}";
    public string Steering = "'x': 0";
    public string Symbols = SlotFixture.Attributes;

    /// <summary>
    /// Single quotes stand for double ones, and each word after a # is a gap for Text to fill. S
    /// draws from the strips, while F draws the one grid in G.
    /// </summary>
    private const string Form = """
        {'SymbolMaps': {'M': {#symbols}}, 'SmartGroups': {}, 'ExtraInfos': {#extra}, 'RtpLevel': {#steering},
         'ResultDatas': {'M': {'DefaultReelStrips': '#default', 'ResultRawData': {
            'ReelStripCombinationSet': {'S': [#strips]},
            'FixedResultCombinationSet': {'G': [{'Data': '#fixed'}],
               'DefineResultForTest': [{'Name': 'Ones', 'Data': '1,1,1;1,1,1;1,1,1'}]},
            'ResultCombinationSet': {'F': {'G': 1}}}}},
         'Paytables': {'M': [{#rules}]},
         'ReelManagerConfigs': {
            'M': {'reelLenths': '#reels', 'hasBlank': false, #layout},
            'Grid': {'reelLenths': '1,1;1,1;1,1', 'hasBlank': false, 'lockCount': 3, 'lockRespin': true}},
         'MachinesDatas': {
            'NormalMachineData': {#set, 'ReelManagerConfig': 'M', 'LineTable': '#lines', 'DataModle': '#class'},
            'Free': {#set, 'ReelManagerConfig': 'M', 'LineTable': '#lines'},
            'Grid': {#set, 'ReelManagerConfig': 'Grid', 'LineTable': 'CountSymbol'}}}
        """;

    public string Text()
    {
        // Counts the reels over all groups, so "1,1;1,1" makes 4. Strips are dealt out in turn and
        // start over when there are fewer of them than reels.
        var reels = Utilities.StringToListListInt(Reels).Sum(l => l.Count);
        var strips = string.Join(", ", Enumerable.Range(0, reels).Select(r => $"'{Strips[r % Strips.Length]}'"));
        // The quotes are changed last, so that the pieces put in can use single ones too. Without
        // a fixed grid, "1" fills its gap and S is the default, so G isn't drawn.
        return Form.Replace("#symbols", Symbols).Replace("#extra", Extra).Replace("#steering", Steering)
            .Replace("#default", Fixed == null ? "S" : "F")
            .Replace("#strips", strips).Replace("#fixed", Fixed ?? "1").Replace("#rules", Rules)
            .Replace("#reels", Reels).Replace("#layout", Layout)
            .Replace("#lines", Lines).Replace("#class", Class)
            .Replace("#set", "'SymbolMap': 'M', 'ResultData': 'M', 'PayTable': 'M'").Replace('\'', '"');
    }

    public DataSwitch Build(long bet = 100)
    {
        var machine = new MachineConfig { name = "Test" };
        machine.ParseDict((Dict)Json.Parse(Text())!);
        return new DataSwitch(machine) { machineGameState = new MachineSpinState { currentBetNumber = bet } };
    }
}
